// What happens in a child process before a model is asked, and after it has answered.
import { languageCodeOf, languageOf, languageOfCode } from '../../../ground/language/languageOf.ts';
import { asksQuestion, endsInStop, splitSentences } from '../../../ground/language/sentences.ts';
import { contentWords } from '../../../ground/language/words.ts';
import { inWords } from '../../../skills/speaking/inWords.ts';
import { joined, wordsOfSpeech } from '../../../skills/speaking/saying.ts';
import { languageToSpeak } from '../../../skills/speaking/speakablePoints.ts';
import { spokenLanguageOf, type SpokenLanguage } from '../../../skills/speaking/spokenLanguages.ts';
import { digestOf, type Digest } from '../../../skills/writing/digest.ts';
import type { Material } from '../../../skills/writing/material.ts';
import { mentionOf } from '../../../skills/writing/terms/mention.ts';
import { passagesOf, weightiestFirst, within, type Passage } from '../../../skills/writing/withModel/passages.ts';
import { bareText, figuresIn, isSound } from '../../../skills/writing/withModel/soundness.ts';
import { outlineOfTalk, roomOfTalk } from '../outline.ts';
import { asTitle, discuss, explainedTerms, openTalk, quiz, titleOf, type Brief } from '../script.ts';
import { openTurns, type Script, type Turn } from '../talk.ts';
import type { Exchange, Wish } from './parts.ts';

const PASSAGE_WORDS = 120;
/** What the two say about a passage, at the least. */
const PART_WORDS = 80;

/** What there is to talk about. Without a `wish`, the two speak the material's language. */
export function prepareTalk(material: Material, { length }: Brief, wish?: SpokenLanguage) {
  const digest = digestOf(material);
  const language = wish ?? languageToSpeak(digest);
  if (!language) throw new Error('The material is in a language that the speakers don’t know.');
  const room = roomOfTalk(digest, length);
  return { language, room, passages: weightiestFirst(passagesFor(digest, room)) };
}

const passagesFor = (digest: Digest, room: number) =>
  passagesOf(digest, { words: PASSAGE_WORDS, most: Math.ceil(room / PART_WORDS) });

/** What the two say of the passage at that place. */
export type Part = { place: number; turns: Turn[] };

/** Somebody who chose the length of a talk gets at least this share of it. */
const ENOUGH = 0.5;

/** What rules tell beside the parts, where those are too short. */
function topicsBeside(parts: Part[], passages: Passage[], digest: Digest, { length, language }: Brief & Wish) {
  const room = roomOfTalk(digest, length);
  const words = wordsOfSpeech(parts.flatMap(({ turns }) => turns.map(({ message }) => message)).join(' '));
  if (length === 'auto' || words >= room * ENOUGH) return [];
  const told = new Set(parts.flatMap(({ place }) => passages[place]!.sentences));
  const rest = digest.sentences.filter((sentence) => !told.has(sentence));
  return outlineOfTalk(within(digest, rest), language, room - words);
}

/** The parts in the order of the text, with all that goes around them. */
export function wholeTalk(material: Material, wish: Brief & Wish, parts: Part[]): Script {
  const { length, language, customInstructions } = wish;
  const digest = digestOf(material);
  const room = roomOfTalk(digest, length);
  const passages = passagesFor(digest, room);
  const isQuoting = language === languageToSpeak(digest);
  const topics = isQuoting && !customInstructions ? topicsBeside(parts, passages, digest, wish) : [];

  const talk = openTalk(language, wish);
  const { say, line, turns } = talk;
  const title = titleOf(material, digest, language);
  say('host', line('welcome'), title && line('subject', { topic: title }));
  say('guest', line('glad'));
  const discussions = [
    ...parts.map((part) => ({
      position: passages[part.place]!.sentences[0]!.position,
      hold: () => part.turns.forEach(({ role, message }) => say(role, message)),
    })),
    ...topics.map(({ heading, points }) => ({
      position: points[0]!.sentence.position,
      hold: () => {
        const topic = asTitle(heading);
        say('host', topic ? line('nextTopic', { topic }) : line('unnamedTopic'));
        discuss(talk, points);
      },
    })),
  ];
  for (const { hold } of discussions.sort((one, other) => one.position - other.position)) hold();

  const said = turns.map(({ message }) => message).join('\n');
  const terms = isQuoting ? explainedTerms(outlineOfTalk(digest, language, room)) : [];
  quiz(
    talk,
    terms.filter(({ term }) => mentionOf(term, said)),
  );
  say('host', line('thanks'));
  say('guest', line('farewell'));
  return { language, turns };
}

/** A weak model tells of the talk instead of writing it. */
const SPEAKS_OF_ROLES = /\bthe (?:host|guest|listener|material|passage)\b/i;

const LONGEST_GIST = 30;
const FEWEST_WORDS = 5;
const MOST_REPEATED = 0.75;

/** Whether somebody has said nearly the same before. */
function createMemory(earlier: string[]) {
  const said = earlier.map((line) => new Set(contentWords(line)));
  return (line: string) => {
    const words = new Set(contentWords(line));
    const isRepeated =
      words.size >= FEWEST_WORDS && said.some((known) => words.intersection(known).size >= MOST_REPEATED * words.size);
    said.push(words);
    return isRepeated;
  };
}

/** A weak model breaks off where it wants a quotation mark. */
const wholeSentences = (text: string) => joined(splitSentences(text).filter(endsInStop));

/**
 * What of an exchange can be said: an explanation that rests on the passage, and what goes with it. Whatever has a figure
 * of its own or was said before is left out, and an example without its question too.
 */
export function soundTurns(exchange: Exchange, passage: string, earlier: string[], language: SpokenLanguage): Turn[] {
  const { turns, say } = openTurns();
  const isRepeated = createMemory(earlier);
  const lineOf = (part: keyof Exchange) => {
    const text = wholeSentences(bareText(exchange[part]));
    const said = inWords(text, language);
    const isSayable =
      said &&
      !SPEAKS_OF_ROLES.test(said) &&
      !isRepeated(said) &&
      figuresIn(text).every((figure) => passage.includes(figure));
    return isSayable ? { text, said } : undefined;
  };

  const [question, explanation] = [lineOf('asks'), lineOf('explains')];
  if (!question || !explanation) return [];
  const spoken = spokenLanguageOf(languageCodeOf(explanation.text)) ?? language;
  const languages = { read: languageOf(passage), written: languageOfCode(language) };
  if (spoken !== language || !isSound(explanation.text, passage, languages)) return [];
  say('host', question.said);
  say('guest', explanation.said);

  const [doubt, example] = [lineOf('follows_up')?.said, lineOf('illustrates')?.said];
  if (!doubt || !example || !asksQuestion(doubt) || asksQuestion(example)) return turns;
  say('host', doubt);
  say('guest', example);
  const gist = lineOf('sums_up')?.said;
  if (gist && wordsOfSpeech(gist) <= LONGEST_GIST && !asksQuestion(gist)) say('host', gist);
  return turns;
}
