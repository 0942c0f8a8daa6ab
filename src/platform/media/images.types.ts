import type { Rect } from '@/platform/media/imageSize';

export type LocalImage = { uri: string; width: number; height: number };

/** A photo as the camera or the library hands it over. `width` and `height` are 0 where nobody has measured it. */
export type PickedImage = LocalImage & { fileName?: string | null; mimeType?: string; fileSize?: number };

export type ImageSource = 'camera' | 'library';

/** `quality` runs from 0 to 1. With a `width`, the height follows in proportion. */
export type JpegOptions = { quality: number; width?: number };

/** The picture is turned clockwise by `rotation` degrees first; `region` counts in pixels of the turned one. */
export type CutOptions = { region: Rect; rotation?: Rotation; quality: number };

export type Rotation = 0 | 90 | 180 | 270;
