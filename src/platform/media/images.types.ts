export type LocalImage = { uri: string; width: number; height: number };

export type ImageSource = 'camera' | 'library';

/** `quality` runs from 0 to 1. With a `width`, the height follows in proportion. */
export type JpegOptions = { quality: number; width?: number };
