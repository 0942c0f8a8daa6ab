const HEADER_LENGTH = 7;

/** The length of the frame that begins there, with its header; 0 where none does. */
function frameLength(sound: string, at: number) {
  const byte = (index: number) => sound.charCodeAt(at + index);
  const isHeader = byte(0) === 0xff && (byte(1) & 0xf6) === 0xf0;
  const length = ((byte(3) & 3) << 11) | (byte(4) << 3) | (byte(5) >> 5);
  return isHeader && length > HEADER_LENGTH ? length : 0;
}

/** Where the whole frames of an AAC stream lie within a piece of it, whose characters are its bytes. */
export function wholeFrames(sound: string) {
  // Two in a row: the sign that opens a frame may also stand within one.
  const opensStream = (at: number) => {
    const length = frameLength(sound, at);
    return length > 0 && frameLength(sound, at + length) > 0;
  };
  let start = 0;
  while (start < sound.length && !opensStream(start)) start++;
  let end = start;
  for (let length = frameLength(sound, end); length > 0 && end + length <= sound.length;) {
    end += length;
    length = frameLength(sound, end);
  }
  return { start, end };
}
