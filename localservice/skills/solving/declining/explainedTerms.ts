// What a term means, in the words of the service's own primers.
import { findPrimer } from '../../primers/findPrimer.ts';

export const PRIMERS = [
  ...['Math', 'Physics', 'Chemistry', 'Biology', 'History', 'Economics', 'Psychology', 'Languages', 'English'],
  ...[
    'Geography',
    'Computer Science',
    'Sociology',
    'Business',
    'Accounting',
    'Law',
    'Music',
    'Medicine',
    'Architecture',
  ],
  ...['Education', 'Engineering', 'Nursing', 'Pharmacy'],
];

type Explained = { term: string; sentence: string; paragraph: string; primer: string };

const QUESTION =
  /^(?:hey |hi |pls |please )?(?:what(?:'?s| is| are| was| were| does| do)|define|explain|describe|what do you mean by) (?:meant by |the term )?(?:an? |the )?(.+?)(?: mean| means)?[\s?.!]*$/i;

const plain = (term: string) =>
  term
    .toLowerCase()
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim();
const singular = (term: string) => plain(term).replace(/(?<=[^s])s$/, '');

function termsIn(primer: string): Explained[] {
  const paragraphs =
    findPrimer(primer)
      ?.text.split(/\n{2,}/)
      .filter((each) => !each.startsWith('#')) ?? [];
  return paragraphs.flatMap((paragraph) =>
    paragraph.split(/(?<=[.!?]) (?=[A-Z*])/).flatMap((sentence) => {
      const term = /^(?:(?:An?|The) )?\*\*(.+?)\*\*/.exec(sentence)?.[1];
      return term ? { term, sentence, paragraph, primer } : [];
    }),
  );
}

/** The terms that a question asks the meaning of. More than one, if several subjects have it. */
export function explainedTerms(question: string, primers = PRIMERS): Explained[] {
  const asked = QUESTION.exec(question.trim())?.[1];
  if (!asked || asked.length > 60) return [];
  return primers.flatMap(termsIn).filter(({ term }) => singular(term) === singular(asked));
}

/** The primer whose terms the question speaks of: whole ones count more than single words of them. */
export function primerAbout(question: string) {
  const text = ` ${plain(question)} `;
  const countIn = (primer: string) =>
    termsIn(primer).reduce((count, { term }) => {
      const words = plain(term).split(' ');
      const isWhole = text.includes(` ${words.join(' ')} `);
      return count + (isWhole ? 3 : words.filter((word) => word.length > 4 && text.includes(` ${word} `)).length);
    }, 0);
  const hits = PRIMERS.map((primer) => ({ primer, count: countIn(primer) }));
  return hits.filter(({ count }) => count > 0).sort((a, b) => b.count - a.count)[0]?.primer;
}
