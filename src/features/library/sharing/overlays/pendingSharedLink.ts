export type PendingSharedLink = {
  token: string;
  openedAt: number;
  /** Ends the link with that token. A newer link that has taken its place stays. */
  settle: (token: string) => void;
};

// What the analytics labels of each dialog begin with.
export const FOLDER_DIALOG = 'folders.shared_folder_dialog';
export const STUDY_SET_DIALOG = 'sharing.shared_study_set_dialog';

/** Enough to tell links apart. The whole token would open the item to whoever reads the log. */
export function loggableToken(token: string): string {
  return `${token.slice(0, 4)}…`;
}
