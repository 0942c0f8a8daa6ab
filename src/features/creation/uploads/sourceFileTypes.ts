/** The types of file that a study set can be made from, each with its usual extension. */
export const SOURCE_FILE_EXTENSIONS: ReadonlyMap<string, string> = new Map([
  ['application/epub+zip', 'epub'],
  ['application/pdf', 'pdf'],
  ['application/vnd.openxmlformats-officedocument.wordprocessingml.document', 'docx'],
  ['application/vnd.openxmlformats-officedocument.presentationml.presentation', 'pptx'],
  ['application/msword', 'doc'],
  ['application/vnd.ms-powerpoint', 'ppt'],
  ['application/vnd.oasis.opendocument.text', 'odt'],
  ['application/vnd.oasis.opendocument.presentation', 'odp'],
  ['application/rtf', 'rtf'],
  ['text/rtf', 'rtf'],
  ['text/plain', 'txt'],
  ['application/x-subrip', 'srt'],
  ['text/vtt', 'vtt'],
  ['image/jpeg', 'jpg'],
  ['image/png', 'png'],
  ['image/gif', 'gif'],
  ['image/webp', 'webp'],
  ['image/heic', 'heic'],
  ['image/heif', 'heif'],
  ['audio/mpeg', 'mp3'],
  ['audio/mp3', 'mp3'],
  ['audio/mp4', 'm4a'],
  ['audio/x-m4a', 'm4a'],
  ['audio/wav', 'wav'],
  ['audio/aac', 'aac'],
  ['audio/ogg', 'ogg'],
  ['video/mp4', 'mp4'],
  ['video/webm', 'webm'],
  ['video/quicktime', 'mov'],
  ['video/x-msvideo', 'avi'],
  ['video/x-matroska', 'mkv'],
]);

export const SOURCE_FILE_TYPES = [...SOURCE_FILE_EXTENSIONS.keys()];

/** By its type or its name, since systems differ in what they call a type, and some know none for it. */
export function isSourceFile({ name, mimeType = '' }: { name: string; mimeType?: string }): boolean {
  const hasExtension = (extension: string) => name.toLowerCase().endsWith(`.${extension}`);
  return SOURCE_FILE_EXTENSIONS.has(mimeType) || [...SOURCE_FILE_EXTENSIONS.values()].some(hasExtension);
}
