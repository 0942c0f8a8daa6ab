import { rankOf } from '../../../ground/language/commonWords.ts';
import { ENGLISH } from '../../../ground/language/languages/english.ts';
import { asksQuestion } from '../../../ground/language/sentences.ts';
import { contentWords, tally, wordsOf } from '../../../ground/language/words.ts';
import type { Digest } from '../../../skills/writing/digest.ts';
import { toMarkdown } from '../../../skills/writing/page/markup.ts';
import type { Sentence } from '../../../skills/writing/page/page.ts';
import { leadsNowhere } from '../../../skills/writing/page/passage.ts';
import { subjectOf as topicIn } from '../../../skills/writing/page/topics.ts';
import { byWeight } from '../../../skills/writing/terms/fact.ts';
import { askingIn, knowsAsking } from './askingWords.ts';

const MOST_MATCHES = 3;
/** The share of a question's words, weighed by their rarity, that a sentence must hold. */
const ENOUGH = 0.45;
/** With less than this, a sentence is on the subject, but may not answer the question. */
const ENOUGH_TO_ANSWER = 0.7;
/** A further sentence is quoted only if it comes this close to the best. */
const CLOSE = 0.8;
/** How much of a heading a question must name. */
const TITLE_SHARE = 0.6;
/** A word that the material lacks counts as if used so often, since it may only be another way to say the same. */
const USES_OF_MISSING = 3;
const BONUS = { definition: 1, heading: 0.3, below: 0.15, context: 0.3, sign: 0.3, opening: 0.2, apart: 0.3 };

/** What the answer to such a question holds. */
const SIGNS_OF_ANSWER: [question: RegExp, answer: RegExp][] = [
  [
    /^(?:why|how come|warum|wieso|weshalb|pourquoi|por ?qu[eé])\b|\b(?:causes?|reasons?|gründe|ursachen?|causas?)\b/i,
    /\b(?:because|caus(?:e|es|ed|ing)|due to|results?|reasons?|so that|therefore|weil|wegen|aufgrund|deshalb|parce qu|en raison|puisqu|porque|debido|ya que)\b/i,
  ],
  [
    /^(?:when|wann|quand|cu[aá]ndo)\b|\b(?:(?:what|which) year|welche[mns]? jahr|quelle année|qu[eé] año)\b/i,
    /\b\d{3,4}\b/,
  ],
  [
    /\b(?:examples?|beispiele?|exemples?|ejemplos?)\b/i,
    /\b(?:for example|for instance|such as|e\.g|beispielsweise|zum beispiel|z\. ?b|wie etwa|par exemple|tel(?:le)?s? qu|por ejemplo|tales como)\b/i,
  ],
];

/** Words as common as these may only ask, in a language whose words of asking aren't known. */
const ASKING_RANK = 1000;
const SMALL_RANK = 250;

export function withoutAsking(message: string) {
  const isAsking = askingIn(message);
  return wordsOf(message)
    .filter((word) => !isAsking(word))
    .flatMap((word) => contentWords(word));
}

/** Further words of those who want the last answer in other words, or more of it. */
const GOING_ON = `10 12 5 again continue easier eli5 kid like name sentence shorter simpler three two u year
  beispiel beispiele bitte das ein eine einfacher erklär erklärs es gib ich kürzer mal mehr mir nenne nicht noch nochmal versteh warum wieso worte worten
  dame de ejemplo entiendo explica explícalo explícame fácil lo más nuevo otro palabras por porqué qué sencillo un
  autre autres ça comprends dis donne encore exemple explique mots moi pas plus pourquoi simplement
  altro capisco dammi esempio facile fammi perché più semplice spiega spiegamelo
  dá exemplo explica fácil mais não entendi outro porquê`;

/** Whether a message names nothing of its own, as "Explain it simpler" and "Why?" don't. */
export function goesOn(message: string) {
  const words = new Set(contentWords(GOING_ON));
  return withoutAsking(message).every((word) => words.has(word));
}

function wordsOfQuestion(text: string, { language }: Digest) {
  const english = new Set(contentWords(text));
  return contentWords(text, language.smallWords).filter((word) => english.has(word));
}

/** The sentences that introduce a term made only of these words. */
export function definitionsOf(words: string[], digest: Digest) {
  return digest.facts.flatMap((fact) => {
    const { sentence } = fact;
    const tells = fact.kind === 'definition' || (fact.kind === 'missing' && fact.isSure);
    const termWords = tells ? wordsOfQuestion(fact.term, digest) : [];
    return termWords.length > 0 && termWords.every((word) => words.includes(word)) ? { sentence, termWords } : [];
  });
}

const COMPARES =
  /(?<!\p{L})(?:differences?|differ|distinguish|compare|unterschiede?|vergleich\p{L}*|diff[ée]rences?|comparer?|diferencias?|compara)(?!\p{L})(?: \p{L}+)??(?: (?:between|zwischen|entre|of|von))?/iu;
const AND = /[,;]? (?:and|und|et|y|e|vs\.?|versus|with|from|to|mit|à|con|or|oder) /i;

/** The two that a question wants to be told apart, each with its words. */
export function toCompare(question: string, digest: Digest) {
  const [opening] = COMPARES.exec(question) ?? [];
  if (opening === undefined) return undefined;
  const named = question.slice(question.indexOf(opening) + opening.length).split(AND);
  const [one = [], other = []] = named.map((each) => subjectOf(each, digest));
  if (named.length !== 2 || one.length === 0 || other.length === 0) return undefined;
  // "Formal and informal loans", "conocimiento sensible y racional"
  const isWritten = ([first, second]: string[]) =>
    digest.sentences.some(({ contentWords: own }) =>
      own.some((word, index) => word === first && second !== undefined && own[index + 1] === second),
    );
  const [ahead, behind] = [
    [...one, ...other.slice(1)],
    [...one.slice(0, -1), ...other],
  ];
  return [one.length === 1 && isWritten(ahead) ? ahead : one, other.length === 1 && isWritten(behind) ? behind : other];
}

/** In other languages, the words of asking are known by being common, and not the material's. */
const isAskingWord = (word: string, { language, sentences }: Digest) =>
  (rankOf(word, language) ?? Infinity) < (knowsAsking(language) ? SMALL_RANK : ASKING_RANK) &&
  !sentences.some(({ contentWords: own }) => own.includes(word));

/** "What types of …" */
const KINDS_OF =
  /(?<!\p{L})(?:what|which|welche|quel(?:le)?s|qu[eé]) (?:kinds?|types?|sorts?|arten|formen|typen|sortes|tipos?|clases) (?:of|von|de|d['’])/iu;

/** What a question asks about. A word of asking counts where it is all there is and a term too, like "mean". */
export function subjectOf(message: string, digest: Digest) {
  const question = message.replace(KINDS_OF, '');
  const isAsking = askingIn(question, digest.language);
  const named = wordsOf(question).filter((word) => !isAsking(word));
  const subject = [...new Set(wordsOfQuestion(named.join(' '), digest))];
  const telling = digest.language === ENGLISH ? subject : subject.filter((word) => !isAskingWord(word, digest));
  if (telling.length > 0) return telling;
  if (subject.length > 0) return subject;
  return definitionsOf([...new Set(wordsOfQuestion(question, digest))], digest).flatMap(({ termWords }) => termWords);
}

/** `apartFrom` is another subject, which the sentences had better not tell of as well, and `said` is the last reply. */
type About = { question?: string; context?: string; apartFrom?: string[]; said?: string };

/**
 * The sentences that say most about a subject, the best first, and whether one holds enough of it to be an answer.
 * Of equals, those win that answer the question's kind, and that also fit `context`.
 */
export function bestMatches(
  subject: string[],
  digest: Digest,
  { question = '', context = '', apartFrom = [], said = '' }: About = {},
) {
  if (subject.length === 0) return { sentences: [], isAnswer: false };
  const { sentences, sections } = digest;
  const uses = tally(sentences.flatMap((sentence) => [...new Set(sentence.contentWords)]));
  const rarity = (words: string[]) =>
    words.reduce((sum, word) => sum + Math.log(1 + sentences.length / (uses.get(word) ?? USES_OF_MISSING)), 0);

  /** Gives the measure for how much of `wanted` some words hold, from 0 to 1. */
  function shareOf(wanted: string[]) {
    const [set, whole] = [new Set(wanted), rarity(wanted) || 1];
    return (words: string[]) => rarity([...new Set(words)].filter((word) => set.has(word))) / whole;
  }
  const titles = sections.flatMap(({ heading }) => wordsOfQuestion(heading ?? '', digest));
  const sought = subject.map((word) => knownForm(word, new Set([...uses.keys(), ...titles])));
  const isGuessed = sought.some((word, index) => !isInflected(word, subject[index] ?? ''));
  const held = shareOf(sought);
  const forms = new Map(
    digest.language === ENGLISH
      ? []
      : uses
          .keys()
          .flatMap((word) => sought.filter((each) => isFormOf(word, each)).map((each) => [word, each] as const)),
  );
  const ofSubject = (words: string[]) => held(words.map((word) => forms.get(word) ?? word));
  const ofOther = shareOf(apartFrom);
  const ofContext = shareOf([...new Set(wordsOfQuestion(context, digest))]);
  const signs = SIGNS_OF_ANSWER.flatMap(([kind, sign]) => (kind.test(question.trim().replace(/^¿/, '')) ? sign : []));
  const defined = new Map(definitionsOf(sought, digest).map(({ sentence, termWords }) => [sentence, termWords]));

  const scored = sections.flatMap((section) => {
    const heading = wordsOfQuestion(section.heading ?? '', digest);
    return section.sentences.flatMap((sentence, index) => {
      if ((asksQuestion(sentence.text) && !sentence.pair) || leadsNowhere(sentence, digest)) return [];
      if (sentence.tokens.length === 1 || said.includes(toMarkdown(sentence.text))) return [];
      const share = ofSubject([...sentence.contentWords, ...heading]);
      if (share < ENOUGH && !defined.has(sentence)) return [];
      const weight =
        (share + ofSubject(sentence.contentWords)) / 2 +
        BONUS.definition * ofSubject(defined.get(sentence) ?? []) +
        (index === 0 ? BONUS.heading : BONUS.below) * ofSubject(heading) +
        BONUS.opening * ofSubject(sentence.contentWords.slice(0, subject.length + 1)) +
        BONUS.apart * Number(apartFrom.length > 0 && ofOther(sentence.contentWords) < 1) +
        BONUS.context * ofContext(sentence.contentWords) +
        BONUS.sign * Number(signs.some((sign) => sign.test(sentence.text)));
      return { sentence, weight, share };
    });
  });
  const ranked = byWeight(scored);
  const best = bestApart(ranked);
  const matches = best.map(({ sentence }) => sentence);
  // Of two terms that are to be compared, each is explained in a place of its own.
  const left = sought.filter((word) => !matches.some(({ contentWords: own }) => own.includes(word)));
  const further =
    definitionsOf(sought, digest).find(({ termWords }) => termWords.some((word) => left.includes(word))) ??
    ranked.find(({ sentence }) => sentence.contentWords.some((word) => left.includes(word)));
  const told = further ? [...matches.slice(0, MOST_MATCHES - 1), further.sentence] : matches;
  const isWhole = further && ofSubject(told.flatMap((sentence) => sentence.contentWords)) >= ENOUGH_TO_ANSWER;
  return {
    sentences: told,
    isAnswer: !isGuessed && (isWhole || best.some(({ share }) => share >= ENOUGH_TO_ANSWER)),
  };
}

const knownForm = (word: string, known: ReadonlySet<string>) =>
  known.has(word) ? word : (similarWord(word, known) ?? word);

const ENDING = /^(?:e?[nmrs]?|[ao]s?|nt)$/;

/** "kognitive" and "kognitiver", which only English words have lost by now */
function isFormOf(one: string, other: string) {
  const start = sharedStart(one, other);
  return start >= 5 && ENDING.test(one.slice(start)) && ENDING.test(other.slice(start));
}

/** "monokulären" and "monokuläre" */
const isInflected = (one: string, other: string) =>
  one === other || sharedStart(one, other) >= Math.max(4, Math.min(one.length, other.length) - 1);

/** The section whose heading names the subject, and little else. */
export function sectionOn(subject: string[], digest: Digest) {
  return digest.sections.find(({ heading }) => {
    const title = new Set(wordsOfQuestion(topicIn(heading ?? ''), digest));
    const size = [...title].filter((word) => !/^\d+$/.test(word)).length;
    const held = subject.filter((word) => title.has(knownForm(word, title)));
    return subject.length > 0 && held.length === subject.length && held.length >= size * TITLE_SHARE;
  });
}

/** The word for a misspelt or otherwise inflected one, as "photosythetic" is for "photosynthesis". */
function similarWord(word: string, known: Iterable<string>) {
  return [...known].find((candidate) => {
    const length = Math.max(word.length, candidate.length);
    const start = sharedStart(word, candidate);
    const end = sharedStart(backwards(word.slice(start)), backwards(candidate.slice(start)));
    return length >= 7 && start >= 4 && start + end > 0.75 * length;
  });
}

const backwards = (text: string) => [...text].reverse().join('');

function sharedStart(one: string, other: string) {
  let length = 0;
  while (length < one.length && one[length] === other[length]) length++;
  return length;
}

/** The sentences that define some other term, and don't mention the subject. */
export function otherDefinitions(subject: string[], { facts }: Digest) {
  const definitions = facts.filter(({ kind }) => kind === 'definition').map(({ sentence }) => sentence);
  return new Set(definitions.filter((sentence) => !sentence.contentWords.some((word) => subject.includes(word))));
}

/** A sentence is quoted with its neighbours, so two that lie close together would repeat each other. */
function bestApart<Match extends { sentence: Sentence; weight: number }>(ranked: Match[]) {
  const least = CLOSE * (ranked[0]?.weight ?? 0);
  const best: Match[] = [];
  for (const match of ranked) {
    if (best.length === MOST_MATCHES || match.weight < least) break;
    const { block, position } = match.sentence;
    const overlaps = best.some(
      ({ sentence }) => sentence.block === block && Math.abs(sentence.position - position) <= 2,
    );
    if (!overlaps) best.push(match);
  }
  return best;
}
