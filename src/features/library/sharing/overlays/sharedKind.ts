import type { MessageKey } from '@/core/localisation/translate';

/** Everything in which the dialog of a shared folder differs from that of a shared study set, but for the preview. */
export type SharedKind<Preview> = {
  analyticsId: string;
  getShared: (token: string) => Promise<Preview>;
  reportLoadFailure: (token: string, error: unknown) => void;
  unavailable: { title: MessageKey; body: MessageKey };

  isOwn: (preview: Preview) => boolean;
  openOwnButton: { part: string; label: MessageKey };

  saveButton: { part: string; label: MessageKey; iconSize: number };
  /** Answers the copy's id, where the service names it. */
  addToLibrary: (token: string, wishKey: string) => Promise<string | undefined>;
  savedTitle: MessageKey;
  saveFailure: { title: MessageKey; reportsError: boolean };
};
