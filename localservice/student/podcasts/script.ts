/*
 * Turns a material into a talk between a host and a guest without asking a language model.
 * `writeScript` digests the material, settles the language, picks the topics that fit the wished
 * length, and then opens the talk, discusses topic after topic, holds a quiz and says goodbye.
 * These steps share one `Talk`, whose `say` adds to the same `turns` that `discuss` and `quiz`
 * read back, so their order decides the wording. A material without a language to speak or without
 * topics ends in a `FinalFailure`.
 */
import type { PodcastLength } from '../../../src/contract/constants.ts';
import { FinalFailure } from '../../ground/jobs/finalFailure.ts';
import { asksQuestion } from '../../ground/language/sentences.ts';
import { capitalised, contentWords, tally } from '../../ground/language/words.ts';
import { inWords } from '../../skills/speaking/inWords.ts';
import { withStop, wordsOfSpeech } from '../../skills/speaking/saying.ts';
import {
  languageToSpeak,
  MOST_WORDS_AT_ONCE,
  type SpeakablePart,
  type SpeakablePoint,
} from '../../skills/speaking/speakablePoints.ts';
import type { SpokenLanguage } from '../../skills/speaking/spokenLanguages.ts';
import { digestOf, type Digest } from '../../skills/writing/digest.ts';
import type { Material } from '../../skills/writing/material.ts';
import { goesOverAgain, opensChapter, subjectOf } from '../../skills/writing/page/topics.ts';
import { byWeight, distinctBy, type Definition } from '../../skills/writing/terms/fact.ts';
import type { Cast } from './cast.ts';
import { exchangeAbout, lacksSubject, matterOf } from './exchanges.ts';
import { createLines } from './lines.ts';
import { outlineOfTalk, roomOfTalk } from './outline.ts';
import { openTurns, type Script } from './talk.ts';

/** `take` counts how often the talk has been written before. */
export type Brief = { cast: Cast; length: PodcastLength; take: number };

const LONGEST_TITLE_WORDS = 12;
const WORDS_OF_RIDDLE = { least: 4, most: 28 };
/**
 * Both how many riddles are asked and how few will do: with two there is no quiz.
 */
const RIDDLES = 3;
const PREVIEWED_TERMS = 3;
const RECENT_TURNS = 6;
const CHIP_IN_EVERY = 3;
const HAVE_A_GO_EVERY = 5;
/** Nor is the moment that gives a recording its name. */
const NO_TOPIC =
  /^(?:figure|table) \d|^(?:examples?|beispiele?|exemples?|ejemplos?|discussion)$|…$|\d{3}.*\d\d|\d\D+\d{1,2}:\d\d/i;

/** What a heading names, without its number. */
export function asTitle(heading = '') {
  // Takes off a leading number and closing signs, so "Chapter 3: Cells" and "3 Cells" both become
  // "Cells". The letter that must follow keeps a bare "Chapter 3" whole, and the limit of two
  // digits leaves "1848 in Europe" alone.
  const bare = heading.replace(
    /^(?:(?:chapter|part|unit|lecture|section|kapitel|teil|lektion|chapitre|partie|cap[íi]tulo|unidade?|tema) [\dIVX]+[.:]?|\d{1,2}) (?=\p{L})|[.:!]+$/giu,
    '',
  );
  const title = capitalised(subjectOf(bare));
  // Three letters in a row, or two of a script without capitals such as Chinese, are the least
  // that counts as a name. An unfit heading gives `undefined`, which makes `titleOf` try the next
  // title and `writeScript` announce the topic without a name.
  const isFit =
    wordsOfSpeech(title) <= LONGEST_TITLE_WORDS &&
    /\p{L}{3}|\p{Lo}{2}/u.test(title) &&
    !NO_TOPIC.test(title) &&
    !opensChapter(title) &&
    !goesOverAgain(title);
  return isFit ? title : undefined;
}

/** Some of the first few, with others between them, so that they don't all come from one paragraph. */
function spread<Item>(items: Item[], count: number) {
  // For 3 out of 7 the step is 2, which takes the items at 1, 3 and 5. From 9 items on it stays at
  // 3 and takes 2, 5 and 8, so the choice keeps to the front of the list. With fewer items than
  // `count` the step is 0 and nothing is taken.
  const step = Math.min(3, Math.floor(items.length / count));
  return step === 0 ? [] : items.filter((_, index) => index % step === step - 1).slice(0, count);
}

type Talk = ReturnType<typeof openTalk>;

export const openTalk = (language: SpokenLanguage, { cast, take }: Brief) => ({
  language,
  line: createLines(language, cast, take),
  ...openTurns(),
});

/** The terms that the talk explains, weightiest first. */
export function explainedTerms(topics: SpeakablePart[]) {
  // A term has to be easy to say and to ask for: 3 to 30 letters, spaces, hyphens or apostrophes,
  // or two Chinese characters. A digit or another sign, as in "CO2", rules it out.
  const explained = byWeight(topics.flatMap(({ points }) => points)).flatMap(({ fact }) =>
    fact?.kind === 'definition' &&
    !fact.setting &&
    !fact.sentence.pair?.points &&
    /^(?:[\p{L}\p{M}’' -]{3,30}|\p{sc=Han}{2})$/u.test(fact.term)
      ? fact
      : [],
  );
  return distinctBy(explained, ({ term }) => term.toLowerCase());
}

function open({ say, line }: Talk, title: string | undefined, terms: string[]) {
  say('host', line('welcome'), title && line('subject', { topic: title }));
  // A preview needs at least four terms, so that it names some of them and never the whole list.
  const previewed = terms.slice(0, PREVIEWED_TERMS);
  say('guest', line('glad'), terms.length > PREVIEWED_TERMS && line('preview', { terms: previewed }));
}

/**
 * Speaks the points one after another and chooses for each who says it, going by who spoke last. A
 * point that `exchangeAbout` makes a question of becomes question and answer. The others are told
 * by the guest, joined to what the guest is saying, or now and then told by the host.
 */
export function discuss({ language, say, line, turns }: Talk, points: SpeakablePoint[]) {
  let [asked, told] = [0, 0];
  for (const point of points) {
    const last = turns.at(-1);
    // Just one of the two is filled. `before` is what the guest has just said, so the host has to
    // react to it first. `opening` is what the host has just said, such as the name of the topic,
    // and a question then joins that same turn.
    const [opening, before] = last?.role === 'guest' ? ['', last.message] : [last?.message ?? '', ''];
    const recent = turns.slice(-RECENT_TURNS).map(({ message }) => message);
    const exchange = exchangeAbout(point, { language, line, opening, before, recent: recent.join(' ') });

    // Counts the exchanges that have a term, and in the 3rd, 8th, 13th and so on the host explains
    // the term and the guest agrees. The count starts anew with each topic, since `discuss` is
    // called once for each.
    if (exchange?.term && ++asked % HAVE_A_GO_EVERY === 3) {
      say('host', line('haveAGo', { term: exchange.term }), exchange.answer);
      say('guest', line('agree'));
    } else if (exchange) {
      say('host', before && line('heard'), exchange.question);
      say('guest', before && asksQuestion(exchange.question) ? line('answer') : '', exchange.answer);
    } else if (!before) {
      say('host', line(point.sentence.isPoint ? 'askNotes' : 'askOpening'));
      say('guest', point.said);
    } else if (wordsOfSpeech(before + point.said) <= MOST_WORDS_AT_ONCE) {
      // No new turn: the guest spoke last, so `say` lengthens that message for as long as both
      // together stay within `MOST_WORDS_AT_ONCE`.
      say('guest', point.said);
    } else if (++told % CHIP_IN_EVERY === 2) {
      // Of the points that would make the guest's turn too long, the 2nd, 5th, 8th and so on go to
      // the host, and the guest just agrees.
      say('host', line('chipIn'), point.said);
      say('guest', line('agree'));
    } else {
      // The host has to say something here, or the point would run on in the guest's full turn.
      // Where the point yields no matter to ask about, a general question does.
      const matter = matterOf(point, language);
      say('host', line('heard'), matter ? line('askMention', { term: matter }) : line('askMore'));
      say('guest', point.said);
    }
  }
}

/** Whether a meaning leads to its term without saying it. */
function isRiddle(meaning: string, term: string) {
  // One content word shared by term and meaning is enough to give the answer away, so it rules the
  // riddle out.
  const told = new Set(contentWords(meaning));
  const length = wordsOfSpeech(meaning);
  return (
    length >= WORDS_OF_RIDDLE.least &&
    length <= WORDS_OF_RIDDLE.most &&
    !lacksSubject(meaning) &&
    !contentWords(term).some((word) => told.has(word))
  );
}

/** The guest gives meanings, and the host names their terms. */
export function quiz({ language, say, line, turns }: Talk, terms: Definition[]) {
  // Of two that mean the same, either would be right, and a rule such as "a → b" fits no term alone.
  const uses = tally(terms.map(({ meaning }) => meaning));
  const riddles = terms.flatMap(({ term, meaning }) => {
    // Sameness and signs are judged by the meaning as written, but length and shared words by the
    // form that is spoken. A meaning that `inWords` gives nothing for is dropped.
    const riddle = uses.get(meaning) === 1 && !/[=<>→]/.test(meaning) && inWords(meaning, language);
    return riddle && isRiddle(riddle, term) ? { term, riddle } : [];
  });
  // Leaves before the first line of the quiz, so a talk with too few riddles goes straight on to
  // the thanks.
  if (riddles.length < RIDDLES) return;

  say('host', line('wrapUp'));
  say('guest', line('quiz'));
  for (const { term, riddle } of spread(riddles, RIDDLES)) {
    say('guest', line('whichTerm'), withStop(capitalised(riddle)));
    // Has to come between the question and the host's guess, while the guest's turn is still the
    // last. From the second riddle on, that turn holds the praise for the last guess and the new
    // question together, and the pause follows both.
    Object.assign(turns.at(-1) ?? {}, { leavesTimeToThink: true });
    say('host', line('guess', { term }));
    say('guest', line('praise'));
  }
}

/** The title that the student gave, or else the text's own. */
export const titleOf = ({ name }: Material, { title }: Digest, language: SpokenLanguage) =>
  asTitle(inWords(name, language)) ?? asTitle(inWords(title, language));

/** A talk in which one asks and the other explains. All that it says of the subject is in the material's own words. */
export function writeScript(material: Material, brief: Brief): Script {
  const digest = digestOf(material);
  const language = languageToSpeak(digest);
  if (!language) throw new FinalFailure('The material is in a language that the speakers don’t know.');
  const topics = outlineOfTalk(digest, language, roomOfTalk(digest, brief.length));
  if (topics.length === 0) throw new FinalFailure('The material has no sentence that stands on its own.');
  const talk = openTalk(language, brief);
  const { say, line } = talk;
  const title = titleOf(material, digest, language);
  const terms = explainedTerms(topics);

  open(
    talk,
    title,
    terms.map(({ term }) => term),
  );
  // Starts with the talk's own title, so that a first chapter of the same name isn't announced
  // twice.
  const named = new Set([title]);
  for (const [index, { heading, points }] of topics.entries()) {
    const topic = asTitle(heading);
    // "lastTopic" needs at least three topics: of two, the second is still "nextTopic".
    const kind = index === 0 ? 'firstTopic' : index === topics.length - 1 && index > 1 ? 'lastTopic' : 'nextTopic';
    // A heading with nothing but its meaning is a term among others.
    const isTerm = index > 0 && points.length === 1 && points[0]?.label === heading;
    // There are three cases: a fresh name is announced, a name that was used or doesn't fit gives
    // way to a line without one, and a mere term gets neither, since its own question introduces
    // it.
    if (topic && !named.has(topic) && !isTerm) say('host', line(kind, { topic }));
    else if (!isTerm) say('host', line(index === 0 ? 'noTopic' : 'unnamedTopic'));
    named.add(topic);
    discuss(talk, points);
  }
  quiz(talk, terms);
  say('host', line('thanks'));
  say('guest', line('farewell'));
  return { language, turns: talk.turns };
}
