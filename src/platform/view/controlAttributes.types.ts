/** What analytics, and the browser journeys, know a control by. */
export type ControlAttributes = {
  /** Area, surface and control in lower snake case, joined by dots: "settings.menu.account_item". */
  'ph-label'?: string;
  /** Marks study content, which is never recorded. */
  'ph-no-capture'?: boolean;
  [context: `data-ph-capture-attribute-${string}`]: string | number | boolean | undefined;
};
