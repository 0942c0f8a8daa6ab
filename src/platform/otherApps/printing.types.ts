export type PrintJob = {
  /** A whole page. */
  html: string;
  /** With ".pdf". */
  fileName: string;
  dialogTitle: string;
};

/** "handedOver": to the share sheet or the browser's print dialog. "saved": the device has no share sheet. */
export type PrintOutcome = { kind: 'handedOver' } | { kind: 'saved'; location: string };
