declare module 'audio-type' {
  /** The format that a file's first bytes tell of, such as "mp3" or "m4a". */
  export default function audioType(bytes: Uint8Array): string | undefined;
}
