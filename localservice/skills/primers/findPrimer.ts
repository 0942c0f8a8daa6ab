import { readdirSync, readFileSync } from 'node:fs';
import { MAX_ONBOARDING_SUBJECT_LENGTH } from '../../../src/contract/constants.ts';
import { fold } from '../../ground/language/words.ts';
import type { Material } from '../writing/material.ts';
import { SECTION_NAMES, SUBJECT_NAMES } from './otherNames.ts';
import { IS_NUMBERING, SCHOOL_WORDS, UNSPACED_SCHOOL_WORDS } from './schoolWords.ts';
import { isSlipOf } from './slips.ts';

const TEXTS = new URL('./texts/', import.meta.url);
const CATALOGS = new URL('../../../src/core/localisation/locales/', import.meta.url);
/** Languages that are learnt, though the app doesn't speak them. */
const OTHER_LANGUAGES = ['la', 'grc', 'sa', 'ga', 'eu', 'eo'];
/** "Biology and chemistry", "Histoire-géographie". */
const AND = /\s*[,;&+/–-]\s*|(?<=histoire|physique) (?=g[eé]o|chimie)|\s(?:and|und|et|y|e|i|и|och|en)\s/iu;

type Lesson = { subject: string; text: string };

export type Primer = Material & {
  /** The topic is all that the primer is about. "European history" is less, and "Latin" only near to "Languages". */
  isExact: boolean;
};

const filesIn = (folder: URL, ending: string) =>
  readdirSync(folder)
    .filter((file) => file.endsWith(ending))
    .sort()
    .map((file) => ({ name: file.slice(0, -ending.length), text: readFileSync(new URL(file, folder), 'utf8') }));

const plainWords = (text: string) => fold(text).match(/[\p{L}\p{M}\p{N}]+/gu) ?? [];
const keyOf = (text: string) => plainWords(text).join('');

/** Without what tells the class or the exam. */
const coreWords = (text: string) =>
  plainWords(text.replace(UNSPACED_SCHOOL_WORDS, ' ')).filter(
    (word) => !SCHOOL_WORDS.has(word) && !IS_NUMBERING.test(word),
  );
const coreOf = (text: string) => coreWords(text).join('');

/** A primer's first line is its English name as a heading, and that name is its key in the catalogs. */
function readPrimers() {
  const primers = filesIn(TEXTS, '.md').map(({ text }) => ({ subject: /^# (.+)/.exec(text)?.[1] ?? '', text }));
  const catalogs = filesIn(CATALOGS, '.json').map(({ name, text }) => ({
    ...{ locale: name, names: JSON.parse(text) as Partial<Record<string, string>> },
  }));
  const lessons = new Map<string, Lesson>();
  const add = (names: string, lesson: Lesson) => {
    for (const name of names.split(/,\s+/)) {
      for (const key of [coreOf(name), keyOf(name)]) if (key) lessons.set(key, lesson);
    }
  };

  for (const { subject, text } of primers) {
    for (const section of text.split(/^## /m).slice(1)) {
      const names = SECTION_NAMES[section.slice(0, section.indexOf('\n'))];
      if (names) add(names, { subject, text: `# ${subject}\n\n## ${section.trimEnd()}\n` });
    }
  }
  for (const primer of primers) {
    for (const { names } of catalogs) add(names[primer.subject] ?? primer.subject, primer);
    add(SUBJECT_NAMES[primer.subject] ?? primer.subject, primer);
  }
  // English comes last, so that its names hold where another language uses one of them for something else.
  for (const primer of primers) lessons.set(keyOf(primer.subject), primer);

  const codes = [...catalogs.map(({ locale }) => locale.slice(0, 2)), ...OTHER_LANGUAGES];
  const languages = catalogs.flatMap(({ locale }) => {
    const names = new Intl.DisplayNames(locale, { type: 'language' });
    return codes.map((code) => coreOf(names.of(code) ?? code));
  });
  return { lessons, languages: new Set(languages), onLanguages: lessons.get('languages') };
}

let known: ReturnType<typeof readPrimers> | undefined;

function lessonNamed(topic: string) {
  const { lessons } = (known ??= readPrimers());
  return lessons.get(keyOf(topic)) ?? lessons.get(coreOf(topic));
}

function lessonOn(topic: string): Lesson | undefined {
  const { lessons, languages, onLanguages } = (known ??= readPrimers());
  const core = coreOf(topic);
  const named = lessonNamed(topic);
  if (named || !core) return named;
  if (languages.has(core)) return onLanguages;
  return lessons.entries().find(([name]) => isSlipOf(core, name))?.[1];
}

/** "Physics electricity" names a subject, and then a field of it. */
function fieldIn(topic: string): Lesson | undefined {
  const words = topic.trim().split(/\s+/);
  return words.slice(1).flatMap((_, index) => {
    const [subject, field] = [words.slice(0, index + 1), words.slice(index + 1)].map((part) =>
      lessonOn(part.join(' ')),
    );
    return field && field !== subject && field.subject === subject?.subject ? field : [];
  })[0];
}

/** The primer for a subject, or its section for a field of it, by any name that students give it. */
export function findPrimer(topic: string): Primer | undefined {
  if (topic.length > MAX_ONBOARDING_SUBJECT_LENGTH) return undefined;
  const whole = lessonOn(topic) ?? fieldIn(topic);
  const found = whole ? [whole] : topic.split(AND).map(lessonOn);
  if (!found.every((lesson) => lesson !== undefined)) return undefined;
  const subject = found[0]?.subject ?? '';
  const isWhole = lessonNamed(topic) === lessonNamed(subject);
  const isExact = isWhole && (coreWords(topic).length === 1 || coreOf(topic) === keyOf(subject));
  return { name: topic.trim(), text: [...new Set(found.map(({ text }) => text))].join('\n'), isExact };
}
