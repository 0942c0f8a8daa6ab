import { readdirSync, readFileSync } from 'node:fs';
import { MAX_ONBOARDING_SUBJECT_LENGTH } from '../../src/contract/constants.ts';
import type { Material } from '../writing/material.ts';
import { fold } from '../writing/text/words.ts';

const TEXTS = new URL('./texts/', import.meta.url);
const CATALOGS = new URL('../../src/core/localisation/locales/', import.meta.url);

/** Spellings that no catalog has. */
const OTHER_NAMES = [{ Math: 'Maths' }, { Math: 'Mathematics' }];

const keyOf = (name: string) => fold(name).replace(/[^\p{L}\p{M}\p{N}]/gu, '');

const filesIn = (folder: URL, ending: string) =>
  readdirSync(folder)
    .filter((file) => file.endsWith(ending))
    .sort()
    .map((file) => readFileSync(new URL(file, folder), 'utf8'));

/** A primer's first line is its English name as a heading, and that name is its key in the catalogs. */
function primersByName() {
  const primers = filesIn(TEXTS, '.md').map((text) => ({ subject: /^# (.+)/.exec(text)?.[1] ?? '', text }));
  const catalogs = filesIn(CATALOGS, '.json').map((json): unknown => JSON.parse(json));
  // English comes last, so that its names hold where another language uses one of them for something else.
  const names = [...catalogs, ...OTHER_NAMES, {}] as Partial<Record<string, string>>[];
  return new Map(names.flatMap((name) => primers.map(({ subject, text }) => [keyOf(name[subject] ?? subject), text])));
}

let known: Map<string, string> | undefined;

/** The primer for a subject or degree that onboarding suggests, by its name in any of the app's languages. */
export function findPrimer(topic: string): Material | undefined {
  if (topic.length > MAX_ONBOARDING_SUBJECT_LENGTH) return undefined;
  known ??= primersByName();
  const text = known.get(keyOf(topic));
  return text === undefined ? undefined : { name: topic.trim(), text };
}
