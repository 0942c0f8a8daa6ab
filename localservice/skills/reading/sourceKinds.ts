import type { StudySetFileType } from '../../../src/contract/models/studySet.ts';

export type FileKind = Exclude<StudySetFileType, 'website' | 'youtube' | 'multifile'>;
export type NamedFile = { filename: string; contentType: string };

const KINDS: Record<FileKind, { extensions: string; contentType: RegExp }> = {
  pdf: { extensions: 'pdf', contentType: /^application\/pdf/ },
  doc: { extensions: 'doc', contentType: /^application\/msword/ },
  docx: { extensions: 'docx odt rtf', contentType: /wordprocessingml|opendocument\.text|rtf/ },
  ppt: { extensions: 'ppt', contentType: /ms-powerpoint/ },
  pptx: { extensions: 'pptx odp', contentType: /presentationml|opendocument\.presentation/ },
  epub: { extensions: 'epub', contentType: /^application\/epub/ },
  image: { extensions: 'jpg jpeg png gif webp heic heif bmp tif tiff', contentType: /^image\// },
  audio: { extensions: 'mp3 m4a wav aac ogg oga opus flac mp4 webm mov avi mkv', contentType: /^(audio|video)\// },
  text: { extensions: 'txt md csv srt vtt', contentType: /^text\/(plain|markdown|csv|vtt)|subrip/ },
};

export const extensionOf = (filename: string) => /\.([a-z\d]{1,5})$/i.exec(filename)?.[1]?.toLowerCase();

/** By its extension. A file that another app shared may have none, and then its content type tells. */
export function fileKindOf({ filename, contentType }: NamedFile) {
  const kinds = Object.keys(KINDS) as FileKind[];
  return (
    kinds.find((kind) => KINDS[kind].extensions.split(' ').includes(extensionOf(filename) ?? '')) ??
    kinds.find((kind) => KINDS[kind].contentType.test(contentType.toLowerCase()))
  );
}

/** Also a video, of which only the sound counts. */
export const isRecording = (file: NamedFile) => fileKindOf(file) === 'audio';

export function fileTypeOf(files: NamedFile[]): StudySetFileType {
  const kinds = files.map(fileKindOf);
  if (kinds.every((kind) => kind === 'image')) return 'image';
  return (kinds.length === 1 ? kinds[0] : undefined) ?? 'multifile';
}

/** The http(s) address that the whole text is, with or without its scheme. */
export function linkOf(text: string) {
  if (text.length > 8192 || /\s/.test(text)) return undefined;
  if (/^https?:\/\//i.test(text)) return URL.parse(text) ?? undefined;
  const beginsWithHost = /^([\p{L}\d-]+\.)+[a-z]{2,}(:\d+)?([/?#]|$)/iu.test(text);
  return (beginsWithHost ? URL.parse(`https://${text}`) : null) ?? undefined;
}

export function isYoutubeLink({ hostname }: URL) {
  return /^((www|m|music)\.)?(youtube\.com|youtu\.be|youtube-nocookie\.com)$/.test(hostname);
}

const STATEMENT = /[\n\t。：=]|: | [-–—] |\.$| (?:is|are|means|ist|sind|est|sont|es|son|è|sono|é|são) \S+ \S/;
const QUESTION = /\?$|^(?:what|how|why|who|was|wie|warum|wer|qu|comment|pourquoi|cómo|come|perché|como)\b/i;

/** A few words that name a subject, but say nothing about it. */
export function isBareTopic(text: string) {
  return text.length <= 100 && text.split(' ').length <= 10 && (QUESTION.test(text) || !STATEMENT.test(text));
}
