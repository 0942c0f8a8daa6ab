// Tells the words of a sentence apart: its nouns, its verbs, and what holds them together.
import { createRequire } from 'node:module';
import { ERA } from './dates.ts';
import type { Language } from './languages/language.ts';
import { remembering } from './remembering.ts';
import { tagged } from './tagger.ts';
import { isUnspaced, wordsOf } from './words.ts';

export type Kind =
  'noun' | 'adjective' | 'verb' | 'article' | 'preposition' | 'joining' | 'pronoun' | 'pointing' | 'number' | 'other';

export type Token = {
  text: string;
  /** Without its capitals. */
  low: string;
  kind: Kind;
  /** Its places in the sentence. */
  start: number;
  end: number;
  isPlural: boolean;
  names?: 'person' | 'place';
};

type Read = { text: string; tags?: string[] };

const require = createRequire(import.meta.url);

/** The taggers of other languages than English are young, and take half a second to load. */
const youngTagger = remembering((name) => {
  const tag = require(name) as (text: string) => { json: () => { terms: Read[] }[] };
  return remembering(
    (text) =>
      tag(text)
        .json()
        .flatMap(({ terms }) => terms),
    1000,
  );
}, 20);

const WORD = /\p{Co}+|\d+(?:[.,]\d+)+|[\p{L}\p{M}\p{N}]+(?:-[\p{L}\p{N}]+)*(?:['’]s(?!\p{L}))?/gu;
/** "l'eau", "dell'acqua" */
const ELIDED =
  /(?<![\p{L}\p{M}])(?:qu|\p{L}|[dn]?[aeu]ll)['’](?=\p{L})|\p{Co}+|\d+(?:[.,]\d+)+|[\p{L}\p{M}\p{N}]+(?:-[\p{L}\p{N}]+)*/giu;

function piecesOf(text: string, language: Language) {
  if (isUnspaced(text)) {
    let end = 0;
    return wordsOf(text).map((word) => {
      const start = text.indexOf(word, end);
      end = start + word.length;
      return { text: word, start, end };
    });
  }
  return Array.from(text.matchAll(language.nounFirst ? ELIDED : WORD), ({ 0: word, index }) => ({
    text: word,
    start: index,
    end: index + word.length,
  }));
}

/** What the tagger says of each place of the sentence. */
function tagsAt(text: string, read: Read[]) {
  let end = 0;
  const places = read.map((word, index) => {
    const start = word.text ? text.indexOf(word.text, end) : end;
    if (start >= 0) end = start + word.text.length;
    // "L'eau" is one word to the French tagger, and what it says of the water stands on an empty one behind it.
    const hidden = read[index + 1]?.text === '' ? read[index + 1]?.tags : undefined;
    return { start, end, tags: word.tags ?? [], hidden };
  });
  let next = 0;
  return (start: number) => {
    while (next < places.length - 1 && (places[next]?.end ?? 0) <= start) next++;
    const found = places[next];
    return (found && found.start < start && found.hidden) || (found?.tags ?? []);
  };
}

const KINDS: [tag: string, kind: Kind][] = [
  ['Pronoun', 'pronoun'],
  ['Value', 'number'],
  ['Preposition', 'preposition'],
  ['Conjunction', 'joining'],
  ['Adjective', 'adjective'],
  ['Noun', 'noun'],
  ['Verb', 'verb'],
];

/** "Trifft es auf …", "Tiefer darf es …": what follows a noun is its verb, and never a pronoun. */
const FOLLOWS_VERB = /^(?:es|er|sie|man|sich|das|der|die|den|dem|ein|eine|einen|darf|ist|sind|kann)$/;

/** They end like verbs. */
const GERMAN_ADVERB =
  /^(?:nicht|jetzt|zuerst|zuletzt|erst|selbst|fast|sonst|meist|oft|selten|gestern|bereits|heute|hingegen)$/;

function kindInGerman(word: string, before: Kind | undefined, next: string): Kind {
  const isFirst = before === undefined;
  if (/^\p{Lu}/u.test(word))
    return isFirst && (word.length < 4 || (/(?:t|en|er)$/.test(word) && FOLLOWS_VERB.test(next))) ? 'other' : 'noun';
  // "Durch den Handel wuchs das Interesse"
  if (before === 'noun' && FOLLOWS_VERB.test(next)) return 'verb';
  // "1871 gründete Carl Benz": behind a noun, no adjective follows.
  if (/(?:te|en)$/.test(word) && /noun|number|pronoun/.test(before ?? '')) return 'verb';
  if (
    /(?:e[nmrs]?|er)$/.test(word) &&
    /^(?:\p{Lu}|(?!w[eu]rden?$|worden$|haben$|können$)\p{Ll}+(?:e[nmrs]?)$)/u.test(next)
  )
    return 'adjective';
  return /(?:t|en|ern|eln|te)$/.test(word) && !GERMAN_ADVERB.test(word) ? 'verb' : 'other';
}

/** Of languages without a tagger: what follows an article is a noun, and so is a word that their writing sets apart. */
function kindByPlace(word: string, before: Kind | undefined, isFirst: boolean): Kind {
  if (/^ال\p{L}{3}|^\p{sc=Han}{2,}$|^[\p{sc=Katakana}ー]{3,}$/u.test(word)) return 'noun';
  return before === 'article' || before === 'preposition' || (!isFirst && /^\p{Lu}/u.test(word)) ? 'noun' : 'other';
}

/** The young taggers know many a noun as a verb or an adjective. What stands before it tells better. */
function mended(kind: Kind, word: string, before: Token | undefined): Kind {
  const isInfinitive = /(?:[aei]r|re)$/.test(word);
  if (kind === 'verb' && !isInfinitive && (before?.kind === 'article' || before?.kind === 'preposition')) return 'noun';
  return kind === 'adjective' && before?.kind === 'verb' ? 'noun' : kind;
}

const OPENS_NOUN = /article|preposition|adjective|pointing|pronoun/;
const NUMBER = /^[\p{N}\p{Co}]/u;
const DATES = new RegExp(`\\d ${ERA}`, 'gu');

export function tokensOf(text: string, language: Language): Token[] {
  const { grammar, code } = language;
  const closed = (
    [
      ['articles', 'article'],
      ['pointing', 'pointing'],
      ['auxiliaries', 'verb'],
      ['joining', 'joining'],
      ['prepositions', 'preposition'],
      ['pronouns', 'pronoun'],
    ] as const
  ).flatMap(([group, kind]) => (grammar ? [{ words: grammar[group], kind }] : []));
  const tag = code === 'en' ? tagged : language.tagger ? youngTagger(language.tagger) : undefined;
  const tagsOf = tag && tagsAt(text, tag(text));
  const pieces = piecesOf(text, language);
  const dates = Array.from(text.matchAll(DATES), ({ 0: date, index }) => ({ start: index, end: index + date.length }));
  const tokens: Token[] = [];
  for (const [index, piece] of pieces.entries()) {
    const before = tokens.at(-1);
    const low = piece.text.toLowerCase().replace(/['’]$/, '');
    const tags = tagsOf?.(piece.start) ?? [];
    const isName = /^\p{Lu}/u.test(piece.text) && piece.start > 0;
    // "World War I", where nobody speaks of themselves.
    const isCounted = piece.text === 'I' && before?.kind === 'noun' && /^\p{Lu}/u.test(before.text);
    const isInDate = dates.some(({ start, end }) => piece.start > start && piece.end <= end);
    let kind: Kind | undefined =
      isCounted || isInDate || NUMBER.test(piece.text)
        ? 'number'
        : /['’]s$/.test(low)
          ? 'article'
          : isName && /^\p{Lu}{2}/u.test(piece.text)
            ? undefined
            : closed.find(({ words }) => words.has(low))?.kind;
    if (!kind && tagsOf) {
      kind = KINDS.find(([name]) => tags.includes(name))?.[1] ?? 'other';
      if (language.nounFirst) kind = mended(kind, low, before);
    } else if (!kind)
      kind =
        code === 'de'
          ? kindInGerman(piece.text, before?.kind, pieces[index + 1]?.text ?? '')
          : kindByPlace(piece.text, before?.kind, index === 0);
    tokens.push({
      ...piece,
      low,
      kind,
      // Of a verb, "grow" beside "grows".
      isPlural:
        tags.some((name) => name.startsWith('Plural') || (kind === 'verb' && name === 'Infinitive')) ||
        (kind !== 'verb' && language.pluralEnding?.test(low) === true),
      names: tags.includes('Person') ? 'person' : tags.includes('Place') ? 'place' : undefined,
    });
  }
  // "The sliding clamp", "a balanced diet"
  if (code === 'en')
    for (const [index, token] of tokens.entries())
      if (
        token.kind === 'verb' &&
        /(?:ing|ed)$/.test(token.low) &&
        tokens[index + 1]?.kind === 'noun' &&
        OPENS_NOUN.test(tokens[index - 1]?.kind ?? 'article')
      )
        token.kind = 'adjective';
  return tokens;
}

/** "Several types of research were conducted", while "the assembly that met at Versailles" has no verb of its own. */
export function isClause(text: string, language: Language) {
  const tokens = tokensOf(text, language);
  // "Faire une couture …" tells what something is, and so does "Moving a substance …".
  if (tokens[0]?.kind === 'verb') return false;
  const verb = tokens.findIndex(
    ({ kind, low }, at) => kind === 'verb' && !/(?:ing|ed)$/.test(low) && tokens[at - 1]?.kind !== 'preposition',
  );
  if (verb < 0) return false;
  const ahead = tokens.slice(0, verb);
  return !/[,;:(]/.test(text.slice(0, tokens[verb]!.start)) && !ahead.some(({ kind }) => kind === 'joining');
}
