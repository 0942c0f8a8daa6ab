/** One thing that another app has shared with this one. All but its address is the sender's word. */
export type SharedItem = {
  /** The sender's address for it, the same each time it is read. */
  contentUri: string;
  /** A copy that lasts until the shared items are cleared. */
  temporaryUri: string;
  kind: 'image' | 'file' | 'audio' | 'video' | 'text' | 'website';
  mimeType?: string;
  name?: string;
  size?: number;
};
