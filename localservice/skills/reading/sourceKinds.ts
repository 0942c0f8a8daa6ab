import type { StudySetFileType } from '../../../src/contract/models/studySet.ts';
import { sourceFileKind } from '../../../src/contract/rules/sourceFiles.ts';

export type NamedFile = { filename: string; contentType: string };

export const fileKindOf = ({ filename, contentType }: NamedFile) => sourceFileKind(filename, contentType);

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
