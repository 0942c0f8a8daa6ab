import { FORMULA } from '../markup.ts';

/** The forms in which a language explains things, and those in which its questions are asked. */
export type Patterns = {
  /** Words by which a sentence points beyond itself, or speaks to the reader. English has a test of its own. */
  leaning?: RegExp;
  /** Words that take up what the sentence before has told. */
  pointing?: string;
  /** How a sentence opens that goes on about what the one before told of. */
  goesOn?: RegExp;
  /** How a sentence ends that introduces a `term`. */
  endsInTerm?: RegExp;
  /** How the next one takes it up, and how that reads with the name itself, which "#" stands for. */
  takesUp?: [opening: RegExp, named: string][];
  /** The `subject` of a sentence that says what it is. Where the next one has none, it goes on about the same. */
  subject?: RegExp;
  /** What ties a sentence to the one before and says nothing itself. */
  connective?: RegExp;
  /** What a writer puts into a sentence without telling anything: ", as its name says," */
  byTheWay?: RegExp;
  /** Sentences that introduce a `term` as the name of something, most of them with its `meaning`. */
  defining: RegExp[];
  /** Whether these say outright what a thing is, as "unter X versteht man" does, and leave little doubt of it. */
  definesOutright?: boolean;
  /** "The cell, the unit of life, is …": what stands beside a `term` and mostly explains it, as do some verbs. */
  explaining?: RegExp[];
  /** What explains a term right behind it, if its writer marks it. */
  besideMarked?: RegExp[];
  /** The verb that may follow a name without a sign between them: "runners called chasquis crossed the hills" */
  runsOn?: RegExp;
  /** "X is a …", which has the form of a definition more often than it is one. */
  isA?: RegExp;
  /** "X cleans the …", by a verb that tells what a thing is or is for. */
  does?: RegExp;
  /** Opens the words by which a definition tells its thing from others of the kind: "an organ that …" */
  difference?: RegExp;
  /** Opens a clause with a verb of its own, where `difference` also opens other words that tell a thing apart. */
  clause?: RegExp;
  /** Nouns by which any text points at what it tells: "another aspect", "well-known examples". */
  vague?: RegExp;
  /** Words by which a writer weighs a thing, or likens it to another, instead of saying what it is. */
  judging?: RegExp;
  /** Verbs that make a sentence of the words around them. */
  finite?: RegExp;
  /** Where any verb stands, which can't be listed: between a noun and the article of another. English has a tagger. */
  acting?: RegExp;
  /** Opens the words that belong to a noun: "an organ of the body". */
  complement?: RegExp;
  /** Where a noun stands. English has a tagger for that. */
  nouns?: RegExp;
  /** What follows a noun and is half of its name: "monoxyde de carbone", "enquête qualitative". */
  belongsToNoun?: RegExp;
  /** Where a noun begins, by which a bold one is told from a stressed verb. */
  beforeNoun?: RegExp;
  /** A term as it is named alone, where its form depends on the words `before` it, and on those that the text has. */
  alone?: (term: string, before: string, isWritten: (word: string) => boolean) => string;
  /** A meaning as it reads on its own, where its form depends on the words around it. */
  asSubject?: (meaning: string, term: string) => string;
  /** Whether a meaning says so little that it fits many things: "a system of great age" */
  saysLittle?: (meaning: string) => boolean;
  /** How a meaning opens that lacks something its sentence had. */
  incomplete?: RegExp;
  /** How what stands behind a label may begin without saying anything: "Son grandes moléculas que …" */
  leadIn?: RegExp;
  /** How it may go on about its label, which is the subject of its verb: "Se encarga de …" */
  aboutLabel?: RegExp;
  /** How a meaning may open with a verb whose subject is its term: "Misst den Druck …" */
  tellsOfTerm?: RegExp;
  /** Words on which no meaning ends. */
  breaksOff?: RegExp;
  /** A case that is told with its `verb` ahead, as it reads on its own: "Steigen die Preise, spricht man von …" */
  asCondition?: (verb: string, told: string) => string;
  askTerm: (term: string) => string;
  /** Stands above a description, for which a term is to be chosen. */
  askWhich?: string;
  askTopic: (topic: string) => string;
  /** Asks for the person of whom these words tell something. */
  askWho?: (told: string) => string;
};

export const anywhere = (words: string) => `(?<![\\p{L}\\p{M}])(?:${words})(?![\\p{L}\\p{M}])`;
export const wordsAnywhere = (words: string) => new RegExp(anywhere(words), 'iu');
export const leaning = (atStart: string, elsewhere: string) =>
  new RegExp(`^${anywhere(atStart)}|${anywhere(elsewhere)}`, 'iu');
export const connective = (words: string) => new RegExp(`^(?:${words}),? (?=[\\p{L}«„])`, 'u');
export const patterns = (...sources: string[]) => sources.map((source) => new RegExp(source, 'gu'));

export const oneOf = (words: string) => `(?:${words.trim().split(/\s+/).join('|')})`;

const WORD = "[\\p{L}\\p{M}][\\p{L}\\p{M}\\d'’-]+";
export const TERM = `(?<term>${WORD}(?: ${WORD}){0,3}?)`;
export const ASIDE = `(?: ?(?:[(（][^()（）]+[)）]|${FORMULA}))?`;
/** "…, a veces simbolizada como E." */
export const AFTERTHOUGHT = `${ASIDE}(?:, [^.]+)?\\.$`;
/** What follows a name that stands in the midst of its sentence. */
export const NAME_END = '(?=[.,;]| [(（]| (?:que|qui|se|pour|para|per|e|et|y) )';
/** "La patata, llamada también papa, es …" */
export const INSERTED = '(?:, (?:[^.;]{1,200}?,|(?:ou|o|oder) [^,.;]{1,90}))?';
/** "La densidad de una sustancia es …" */
export const OF_ONE = "(?: (?:de|di|da) un[ae]? [^ ]+| d['’]une? [^ ]+| eine[sr] [^ ]+)?";
/** A name needs no article. */
export const NAME_AHEAD =
  '(?!(?:Après|Avant|Depuis|Desde|Durant|Durante|Pendant|Selon|Según|Tras) )(?=\\p{Lu}\\p{L}+[^.]*)';

/** "la consideraban": there the "la" is a pronoun, and a verb follows, as in "al subir". "La dernière phase" has its noun further on. */
const NO_ROMANCE_NOUN =
  "mêmes?|(?:derni|premi)(?:er|ère)s?|aban?|ían?|aron|ieron|[aei]vano?|[ai]rono|avam|iam|[aei]ram|aient|ait|èrent|[aei]?ndo|pour l['’]\\p{Ll}+er|[Aa]l \\p{Ll}+[aei]r";
/** In Romance languages, a noun stands behind its article. */
export const nounsAfter = (articles: string) =>
  new RegExp(`(?<=(?:^|[ (])(?:${articles})(?: |['’]))\\p{Ll}[\\p{L}-]{3,}(?!\\p{L})(?<!${NO_ROMANCE_NOUN})`, 'giu');
export const beforeNoun = (words: string) => new RegExp(`(?:^|[ (])(?:${words})(?: |['’])[«“"]?$`, 'iu');
