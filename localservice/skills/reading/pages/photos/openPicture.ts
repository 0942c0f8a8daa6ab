import sharp, { type Sharp } from 'sharp';

/** Of the boxes that such a file begins with, the first names its kind. The others that go by "mif1" may be AVIF. */
const isHeic = (bytes: Uint8Array) =>
  /^ftyp(?:hei[cx]|hev[cx]|mif1|msf1)/.test(Buffer.from(bytes.subarray(4, 12)).toString('latin1'));

/** A photo as it is meant to be seen, also one in the form in which many phones keep them. */
export async function openPicture(bytes: Uint8Array): Promise<Sharp> {
  if (!isHeic(bytes)) return sharp(bytes, { autoOrient: true }).flatten({ background: 'white' });
  const { default: decode } = await import('heic-decode');
  const { data, width, height } = await decode({ buffer: bytes });
  return sharp(data, { raw: { width, height, channels: 4 } }).flatten({ background: 'white' });
}
