import { readdirSync, readFileSync } from 'node:fs';
import type { Material } from '../writing/material.ts';
import { fold } from '../writing/text/words.ts';

const TEXTS = new URL('./texts/', import.meta.url);
const CATALOGS = new URL('../../src/core/localisation/locales/', import.meta.url);

const keyOf = (name: string) => fold(name).replace(/[^\p{L}\p{M}\p{N}]/gu, '');
const filesIn = (folder: URL, ending: string) =>
  readdirSync(folder)
    .filter((file) => file.endsWith(ending))
    .sort()
    .map((file) => readFileSync(new URL(file, folder), 'utf8'));

/** A primer's first line is its English name, as a heading: the key of that name in the catalogs. */
function primersByName() {
  const primers = filesIn(TEXTS, '.md').map((text) => ({ subject: text.slice('# '.length, text.indexOf('\n')), text }));
  const byName = new Map<string, string>();
  for (const catalog of filesIn(CATALOGS, '.json').map((json) => JSON.parse(json) as Record<string, string>)) {
    for (const { subject, text } of primers) byName.set(keyOf(catalog[subject] ?? subject), text);
  }
  return byName;
}

let known: Map<string, string> | undefined;

/** The primer for a subject that onboarding suggests, by its name in any of the app's languages. */
export function findPrimer(topic: string): Material | undefined {
  known ??= primersByName();
  const text = known.get(keyOf(topic));
  return text === undefined ? undefined : { name: topic.trim(), text };
}
