declare module 'heic-decode' {
  export default function decode(file: {
    buffer: Uint8Array;
  }): Promise<{ data: Uint8ClampedArray<ArrayBuffer>; width: number; height: number }>;
}
