import { readFileSync } from 'node:fs';
import { capitalised } from '../../../ground/language/words.ts';
import type { SpokenLanguage } from '../spokenLanguages.ts';
import type { Speaker } from '../voices.ts';
import type english from './en.json';

/** All that the speakers say beyond the material. README.md tells what each line is for. */
export type Lines = typeof english & { names?: Record<Speaker, string> };

const known = new Map<SpokenLanguage, Lines>();

export function linesIn(language: SpokenLanguage) {
  const file = new URL(`${language}.json`, import.meta.url);
  const lines = known.get(language) ?? (JSON.parse(readFileSync(file, 'utf8')) as Lines);
  known.set(language, lines);
  return lines;
}

export const filled = (line: string, fillings: Record<string, string>) =>
  line.replace(/\{(\w+)\}/g, (_, gap: string) => fillings[gap] ?? '');

export const nameOf = (speaker: Speaker, { names }: Lines) => names?.[speaker] ?? capitalised(speaker);
