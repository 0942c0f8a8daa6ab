// What happens in a child process before a model is asked, and after it has answered.
import { languageCodeOf, languageOf, languageOfCode } from '../../language/languageOf.ts';
import { asksQuestion, endsInStop, splitSentences } from '../../language/sentences.ts';
import { contentWords } from '../../language/words.ts';
import { inWords } from '../../speech/inWords.ts';
import { joined, wordsOfSpeech } from '../../speech/saying.ts';
import { languageToSpeak } from '../../speech/speakablePoints.ts';
import { spokenLanguageOf, type SpokenLanguage } from '../../speech/spokenLanguages.ts';
import { digestOf } from '../../writing/digest.ts';
import type { Material } from '../../writing/material.ts';
import { passagesOf, weightiestFirst, type Cut } from '../../writing/withModel/passages.ts';
import { bareText, figuresIn, isSound } from '../../writing/withModel/soundness.ts';
import { closingQuiz, titleOf, type Brief } from '../script.ts';
import { openTurns, type Turn } from '../talk.ts';
import { EXAMPLE, type Exchange } from './parts.ts';

/** All that the material itself gives to a talk. Without a `wish`, the two speak its language. */
export function prepareTalk(material: Material, cut: Cut, wish?: SpokenLanguage) {
  const digest = digestOf(material);
  const language = wish ?? languageToSpeak(digest);
  if (!language) throw new Error('The material is in a language that the speakers don’t know.');
  return {
    language,
    passages: weightiestFirst(passagesOf(digest, cut)),
    title: titleOf(material, digest, language),
  };
}

/** The quiz is in the material's words, and so in its language. */
export function endTalk(material: Material, language: SpokenLanguage, brief: Brief, told: Turn[]) {
  const digest = digestOf(material);
  const said = told.map(({ message }) => message).join('\n');
  return language === languageToSpeak(digest) ? closingQuiz(digest, language, brief, said) : [];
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
  // A weak model also says again what the example says.
  const isRepeated = createMemory([...Object.values(EXAMPLE.exchange), ...earlier]);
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
