// The service's side of reading: it hands each source to a process of its own, so that a bad file takes no other along.
import { reasonOf } from '../jobs/failureLog.ts';
import { inChild } from '../jobs/inChild.ts';
import type { Models } from '../model/models.ts';
import { fileKindOf, isBareTopic, isYoutubeLink, type NamedFile } from './sourceKinds.ts';
import type * as Tasks from './tasks.ts';
import { teacherOf, UNKNOWN_TOPIC } from './topics/topics.ts';

export type StoredFile = NamedFile & { path: string };

/** Files, a link or pasted text. */
export type Source = { files: StoredFile[]; link?: string; text: string };

type Setting = {
  models: Models;
  /** For a source that has no name of its own. */
  name: string;
  /** The app's, where the user has chosen one. */
  language?: string;
  /** Also those of this machine and its network. */
  anyAddress: boolean;
  signal: AbortSignal;
};

/** `gaps` tells what was left out. */
type SourceReading = { title?: string; text: string; gaps: string[] };

export const NO_TRANSCRIPTION = "This service can't transcribe recordings and videos.";

const tasks = inChild<typeof Tasks>(new URL('./tasks.ts', import.meta.url));
const BOUNDS = { seconds: 120, megabytes: 1024 };
/** A PDF may be a scan, which takes some seconds for each page. */
const PDF_SECONDS = 600;

export function readFile({ path, filename, contentType }: StoredFile, signal?: AbortSignal) {
  const file = { filename, contentType };
  const seconds = fileKindOf(file) === 'pdf' ? PDF_SECONDS : BOUNDS.seconds;
  return tasks('readStoredFile', [path, file], { ...BOUNDS, seconds, signal });
}

/**
 * The text to study from, with the chat's first questions about it. Recordings and videos alone give an empty one.
 * All that decides how a source is read stands here.
 */
export async function readSource(source: Source, { models, name, language, anyAddress, signal }: Setting) {
  const { files, link, text } = source;
  async function read(): Promise<SourceReading> {
    if (link) return readLink(link, anyAddress, signal);
    if (files.length > 0) return readFiles(files, signal);
    if (!text) throw new Error('Its files are no longer there.');
    if (!isBareTopic(text)) return { text, gaps: [] };
    const teach = await teacherOf(text, models);
    if (!teach) throw new Error(UNKNOWN_TOPIC);
    const lesson = await teach(language, signal);
    return { title: lesson.name, text: lesson.text, gaps: [] };
  }

  const { title = name, ...reading } = await read();
  const suggestions = await tasks('suggestQuestions', [{ name: title, text: reading.text }], { ...BOUNDS, signal });
  return { title, ...reading, suggestions };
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
  const { title, text, gap } = await tasks('readLink', [link, { anyAddress }], { ...BOUNDS, signal });
  return { title, text, gaps: gap ? [gap] : [] };
}
