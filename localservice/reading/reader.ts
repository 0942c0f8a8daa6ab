// The service's side of reading: it hands each source to a process of its own, so that a bad file takes no other along.
import { reasonOf } from '../jobs/failureLog.ts';
import { inChild } from '../jobs/inChild.ts';
import { fileKindOf, isYoutubeLink, type NamedFile } from './sourceKinds.ts';
import type * as Tasks from './tasks.ts';

export type StoredFile = NamedFile & { path: string };

/** Files, a link or pasted text. */
export type Source = { files: StoredFile[]; link?: string; text: string };

/** `gaps` tells what was left out. */
type SourceReading = { title?: string; text: string; gaps: string[] };

export const NO_TRANSCRIPTION = "This service can't transcribe recordings and videos.";

const reading = inChild<typeof Tasks>(new URL('./tasks.ts', import.meta.url));
const BOUNDS = { seconds: 120, megabytes: 1024 };
/** A PDF may be a scan, which takes some seconds for each page. */
const PDF_SECONDS = 600;

export function readFile({ path, filename, contentType }: StoredFile, signal?: AbortSignal) {
  const file = { filename, contentType };
  const seconds = fileKindOf(file) === 'pdf' ? PDF_SECONDS : BOUNDS.seconds;
  return reading('readStoredFile', [path, file], { ...BOUNDS, seconds, signal });
}

/**
 * The text to study from, with the chat's first questions about it. Recordings and videos alone give an empty one.
 * All that decides how a source is read stands here.
 */
export async function readSource(
  { files, link, text }: Source,
  { name, anyAddress, signal }: { name: string; anyAddress: boolean; signal: AbortSignal },
) {
  const isPasted = files.length === 0 && !link;
  if (isPasted && !text) throw new Error('Its files are no longer there.');
  const read: SourceReading = isPasted
    ? { text, gaps: [] }
    : await (link ? readLink(link, anyAddress, signal) : readFiles(files, signal));
  const title = read.title ?? name;
  const given = { name: title, text: read.text };
  const prepared = await reading('prepare', [given, { mayBeTopic: isPasted }], { ...BOUNDS, signal });
  return { title, gaps: read.gaps, ...prepared };
}

/** The readable ones count. */
async function readFiles(files: StoredFile[], signal: AbortSignal): Promise<SourceReading> {
  const read: Tasks.SourceText[] = [];
  const gaps: string[] = [];
  if (files.every(isRecording)) return { text: '', gaps };

  for (const file of files) {
    const note = (gap: string) => gaps.push(`${file.filename}: ${gap}`);
    try {
      if (isRecording(file)) throw new Error(NO_TRANSCRIPTION);
      const part = await readFile(file, signal);
      read.push(part);
      if (part.gap) note(part.gap);
    } catch (error) {
      signal.throwIfAborted();
      note(reasonOf(error));
    }
  }
  if (read.length === 0) throw new Error(gaps.join(' '));
  return { title: read[0]?.title, text: read.map((part) => part.text).join('\n\n'), gaps };
}

const isRecording = (file: NamedFile) => fileKindOf(file) === 'audio';

async function readLink(link: string, anyAddress: boolean, signal: AbortSignal): Promise<SourceReading> {
  if (isYoutubeLink(new URL(link))) return { text: '', gaps: [] };
  const { title, text, gap } = await reading('readLink', [link, { anyAddress }], { ...BOUNDS, signal });
  return { title, text, gaps: gap ? [gap] : [] };
}
