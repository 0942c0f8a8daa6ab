// All that the rules write from one material, a line for each item, turn or sentence.
import { readFileSync } from 'node:fs';
import { join, parse } from 'node:path';
import { joinBlocks } from '../../localservice/skills/reading/blocks.ts';
import { readStoredFile } from '../../localservice/skills/reading/tasks.ts';
import { readArticle } from '../../localservice/skills/reading/web/article.ts';
import { speakableSentences } from '../../localservice/skills/speaking/weightiest.ts';
import type { Material } from '../../localservice/skills/writing/material.ts';
import { NothingToWrite, writeMethod } from '../../localservice/skills/writing/writeMethod.ts';
import { castOf } from '../../localservice/student/podcasts/cast.ts';
import { writeScript } from '../../localservice/student/podcasts/script.ts';
import { quoteMaterial } from '../../localservice/student/studying/explaining/quoteMaterial.ts';
import { askedBy } from '../../localservice/student/studying/explanations.ts';
import { PROGRESS_METHODS, type StudyMethod } from '../../src/contract/constants.ts';

export const TEXTS = join(import.meta.dirname, 'texts');
/** What is written from them, in the repository, so that a change to the rules shows there. */
export const KEPT = join(import.meta.dirname, 'written');

export async function readMaterial(path: string): Promise<Material> {
  const { base, name, ext } = parse(path);
  if (/html?$/.test(ext)) return { name, text: joinBlocks(readArticle(readFileSync(path, 'utf8')).blocks) };
  const { title, text } = await readStoredFile(path, { filename: base, contentType: '' });
  return { name: title ?? name, text };
}

type Option = { text: string; isCorrect: boolean };
/** The right one first, wherever it stands. */
const optionsIn = (options: Option[]) =>
  options
    .toSorted((one, other) => Number(other.isCorrect) - Number(one.isCorrect))
    .map(({ text, isCorrect }) => (isCorrect ? `[${text}]` : text))
    .join(' / ');

function fieldsOf(method: StudyMethod, material: Material) {
  try {
    return writeMethod(method, material).map(({ fields }) => JSON.parse(fields) as Record<string, unknown>);
  } catch (error) {
    if (error instanceof NothingToWrite) return [];
    throw error;
  }
}

const linesIn = (text: unknown) =>
  String(text)
    .split('\n')
    .filter((line) => /[^\s>]/.test(line));

function talkOf(material: Material) {
  const { points } = speakableSentences(material);
  const turns = points.length > 0 ? writeScript(material, { cast: castOf(null), length: 'auto', take: 0 }).turns : [];
  return { podcast: turns.map(({ role, message }) => `${role}: ${message}`), 'key points': points };
}

export function writtenFrom(material: Material, isExplained = false): string[] {
  const items = PROGRESS_METHODS.map((method): [string, string[]] => [
    method,
    fieldsOf(method, material).map(({ source, ...item }) => {
      const told = Object.values(item).map((value) =>
        Array.isArray(value) ? optionsIn(value as Option[]) : String(value).replaceAll('\n', ' '),
      );
      if (!isExplained || method === 'flashcards') return told.join(' => ');
      return `${told.join(' => ')}\n${quoteMaterial(material.text, askedBy(method, { ...item, source } as never))}\n`;
    }),
  ]);
  const read = (method: StudyMethod) => fieldsOf(method, material).flatMap(({ content }) => linesIn(content));
  const all = [
    ...items,
    ['notes', read('notes')] as const,
    ['lesson', read('personalTutor')] as const,
    ...Object.entries(talkOf(material)),
  ];
  return all.flatMap(([method, lines]) =>
    lines.length > 0 ? lines.map((line) => `${method}: ${line}`) : `${method}: none`,
  );
}

/** "heart.md" has its lines in "heart.txt". */
export const fileOf = (folder: string, text: string) => join(folder, `${parse(text).name}.txt`);
