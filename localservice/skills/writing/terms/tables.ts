// Finds what a table tells: a term and its meaning, two lists, or something of each row.
import { capitalised, wordsOf } from '../../../ground/language/words.ts';
import type { Page } from '../page/page.ts';
import type { Fact, Unweighed } from './fact.ts';
import { keyOf, type Term } from './terms.ts';

const rhyme = (one: string, other: string) =>
  one.length > 4 && one.slice(-3).toLowerCase() === other.slice(-3).toLowerCase();

/** What is headed so says what stands beside it. */
const TELLS_MEANING =
  /^(?:meaning|definition|description|explanation|translation|bedeutung|definition|erklärung|übersetzung|beschreibung|signification|définition|explication|traduction|significado|definición|explicación|traducción|descripción|significato|definizione|traduzione|definição|tradução)s?$/i;

/** Two kinds of one thing */
const areKinds = (titles: string[][]) =>
  titles.every((words) => words.length > 1 && words.at(-1)!.toLowerCase() === titles[0]!.at(-1)!.toLowerCase());

export function factsOfTables(
  { sections, sentences, language }: Page,
  terms: ReadonlyMap<string, Term>,
): Unweighed<Fact>[] {
  const { ask, vague } = language.phrasing;
  return sections.flatMap(({ tables }) =>
    tables.flatMap(({ rows: [titles = [], ...rows], position }) => {
      const subject = sentences[position]?.subject;
      const fact = (term: string, answer: string, row: number, column: number, about?: string): Unweighed<Fact> | [] =>
        /\p{L}{2}|\d/u.test(answer) && /\p{L}/u.test(term)
          ? {
              kind: 'answered',
              term,
              answer,
              about,
              key: `${keyOf(term, language)} cell`,
              group: `table ${position} ${column}`,
              sentence: sentences[position + row]!,
            }
          : [];
      // "Advantages" beside "disadvantages", "conductors" beside "insulators" and "plant cell" beside "animal cell" are two lists.
      const areLists =
        titles.length === 2 &&
        (titles.every((title) => vague.has(title.toLowerCase())) ||
          rhyme(titles[0]!, titles[1]!) ||
          areKinds(titles.map((title) => wordsOf(title.replace(/:.*/, '')))));
      if (areLists)
        return titles.flatMap((title, column) => {
          const cells = rows.flatMap((row) => row[column] || []);
          return fact(subject ? `${title} (${subject})` : title, cells.join('; '), 0, column);
        });
      const meaningOf = (term: string, meaning: string, row: number): Unweighed<Fact> | [] => {
        const key = keyOf(term, language);
        const found = { key, sentence: sentences[position + row]!, known: terms.get(key) };
        return term && meaning ? { ...found, kind: 'definition', term, meaning: capitalised(meaning) } : [];
      };
      // A single row tells something of each title above it.
      if (rows.length === 1) return titles.flatMap((title, column) => fact(title, rows[0]![column] ?? '', 0, 0));
      return rows.flatMap(([name = '', ...cells], row) =>
        cells.flatMap((cell, column) => {
          const title = titles[column + 1] ?? '';
          if (TELLS_MEANING.test(title)) return meaningOf(name, cell, row);
          // "1" names nothing.
          const isNamed = [name, title || name].every((text) => !/^\P{L}{0,3}$/u.test(text));
          if ((!title && cells.length > 1) || !isNamed) return [];
          return fact(title ? ask.cell(name, title) : name, cell, row, column, name);
        }),
      );
    }),
  );
}
