/** A file on the device. In a browser its `uri` is a "blob:" address that lasts as long as the page. */
export type LocalFile = { uri: string; name: string };

/** A file that the user chose, with what its source tells about it. `size` is in bytes. */
export type PickedFile = LocalFile & {
  mimeType?: string;
  size?: number;
  /** Present while another app or its cloud has the file. Copies it onto the device, which may take long. */
  fetch?: () => Promise<LocalFile>;
};

export type FileInfo = { exists: boolean; size?: number };

export type PutOptions = {
  headers?: Record<string, string>;
  onProgress?: (bytesSent: number, bytesExpected: number) => void;
};

/** `file` is there when the status is 200. */
export type Download = { status: number; file: LocalFile | null };
