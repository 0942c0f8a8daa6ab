declare module 'audio-type' {
  /** The format that a file's first bytes tell of, such as "mp3" or "m4a". */
  export default function audioType(bytes: Uint8Array): string | undefined;
  /** The length of the tag that a file begins with, such as a cover picture, or 0. */
  export function skipId3(bytes: Uint8Array): number;
}
