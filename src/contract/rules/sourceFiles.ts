import type { StudySetFileType } from '../models/studySet.ts';

export type SourceFileKind = Exclude<StudySetFileType, 'website' | 'youtube' | 'multifile'>;

/** The first extension is the usual one. "audio/*" stands for whatever else a recorder calls its files. */
type Form = { kind: SourceFileKind; extensions: string; types: string };

const OFFICE = 'application/vnd.openxmlformats-officedocument';
const OPEN_DOCUMENT = 'application/vnd.oasis.opendocument';

/** All that a study set can be made from: what the app lets through, its share target offers and the service reads. */
const FORMS: readonly Form[] = [
  { kind: 'epub', extensions: 'epub', types: 'application/epub+zip' },
  { kind: 'pdf', extensions: 'pdf', types: 'application/pdf' },
  { kind: 'docx', extensions: 'docx', types: `${OFFICE}.wordprocessingml.document` },
  { kind: 'docx', extensions: 'odt', types: `${OPEN_DOCUMENT}.text` },
  { kind: 'docx', extensions: 'rtf', types: 'application/rtf text/rtf' },
  { kind: 'doc', extensions: 'doc', types: 'application/msword' },
  { kind: 'pptx', extensions: 'pptx', types: `${OFFICE}.presentationml.presentation` },
  { kind: 'pptx', extensions: 'odp', types: `${OPEN_DOCUMENT}.presentation` },
  { kind: 'ppt', extensions: 'ppt', types: 'application/vnd.ms-powerpoint' },
  { kind: 'text', extensions: 'txt', types: 'text/plain' },
  { kind: 'text', extensions: 'md markdown', types: 'text/markdown text/x-markdown' },
  { kind: 'text', extensions: 'csv', types: 'text/csv text/comma-separated-values' },
  { kind: 'text', extensions: 'srt', types: 'application/x-subrip' },
  { kind: 'text', extensions: 'vtt', types: 'text/vtt' },
  { kind: 'image', extensions: 'jpg jpeg', types: 'image/jpeg' },
  { kind: 'image', extensions: 'png', types: 'image/png' },
  { kind: 'image', extensions: 'gif', types: 'image/gif' },
  { kind: 'image', extensions: 'webp', types: 'image/webp' },
  { kind: 'image', extensions: 'heic', types: 'image/heic' },
  { kind: 'image', extensions: 'heif', types: 'image/heif' },
  { kind: 'image', extensions: 'avif', types: 'image/avif' },
  { kind: 'image', extensions: 'tif tiff', types: 'image/tiff' },
  { kind: 'audio', extensions: 'mp3', types: 'audio/mpeg audio/mp3' },
  { kind: 'audio', extensions: 'm4a', types: 'audio/mp4 audio/x-m4a' },
  { kind: 'audio', extensions: 'wav', types: 'audio/wav audio/x-wav' },
  { kind: 'audio', extensions: 'aac', types: 'audio/aac' },
  { kind: 'audio', extensions: 'ogg oga opus', types: 'audio/ogg' },
  { kind: 'audio', extensions: 'flac', types: 'audio/flac' },
  { kind: 'audio', extensions: 'mp4', types: 'video/mp4' },
  { kind: 'audio', extensions: 'webm', types: 'video/webm' },
  { kind: 'audio', extensions: 'mov', types: 'video/quicktime' },
  { kind: 'audio', extensions: 'avi', types: 'video/x-msvideo' },
  { kind: 'audio', extensions: 'mkv', types: 'video/x-matroska' },
  { kind: 'audio', extensions: '', types: 'audio/*' },
];

const listed = (list: string) => list.split(' ').filter(Boolean);

export const SOURCE_FILE_TYPES = FORMS.flatMap(({ types }) => listed(types));
export const SOURCE_FILE_EXTENSIONS = FORMS.flatMap(({ extensions }) => listed(extensions));

/**
 * What other apps' share sheets may offer to this one. Plain text would arrive without its file, and a film is too long to be
 * handed over. An animated picture is no page.
 */
export const SHARED_FILE_TYPES = SOURCE_FILE_TYPES.filter(
  (type) => !/^video\/|^audio\/[^*]/.test(type) && type !== 'text/plain' && type !== 'image/gif',
);

export const extensionOf = (filename: string) => /\.([a-z\d]{1,8})$/i.exec(filename)?.[1]?.toLowerCase();

function formOfType(contentType: string) {
  const [type = ''] = contentType.toLowerCase().split(';');
  const names = [type.trim(), type.replace(/\/.*/s, '/*')];
  return FORMS.find(({ types }) => listed(types).some((each) => names.includes(each)));
}

/** By its name, since systems differ in what they call a type. A file that another app shared may have none. */
function formOf(filename: string, contentType: string) {
  const extension = extensionOf(filename) ?? '';
  return FORMS.find(({ extensions }) => listed(extensions).includes(extension)) ?? formOfType(contentType);
}

/** Nothing for a file that no study set can be made from. */
export const sourceFileKind = (filename: string, contentType = '') => formOf(filename, contentType)?.kind;

/** The usual one for the type. */
export const extensionForType = (contentType: string) => listed(formOfType(contentType)?.extensions ?? '')[0];

export const isMarkdownFile = (filename: string, contentType = '') =>
  formOf(filename, contentType)?.extensions.startsWith('md') ?? false;
