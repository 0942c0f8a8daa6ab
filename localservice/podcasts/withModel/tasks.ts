// What happens in a child process before a model is asked, and after it has answered.
import { inWords } from '../../speech/inWords.ts';
import { isEnglish } from '../../speech/speakablePoints.ts';
import { digestOf } from '../../writing/facts/digest.ts';
import type { Material } from '../../writing/material.ts';
import { sealFormulas } from '../../writing/text/markup.ts';
import { contentWords } from '../../writing/text/words.ts';
import { passagesOf, type Cut } from '../../writing/withModel/passages.ts';
import { bareText } from '../../writing/withModel/soundness.ts';
import { asTitle } from '../script.ts';
import { openTurns, type Turn } from '../talk.ts';
import type { Conversation } from './parts.ts';

export function cutTalk(material: Material, cut: Cut) {
  const digest = digestOf(material);
  return {
    passages: passagesOf(digest, cut),
    title: asTitle(inWords(material.name)) ?? asTitle(inWords(digest.title)),
    isEnglish: isEnglish(digest),
  };
}

const figuresIn = (text: string) => text.match(/\d+(?:[.,]\d+)*/g) ?? [];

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

/**
 * The lines up to the first that can't be said, that has a figure of its own, or with which the two begin to turn in
 * circles. They end with the guest, so that no question stays open.
 */
export function soundTurns({ lines }: Conversation, passage: string, earlier: string[]): Turn[] {
  const { turns, say } = openTurns();
  const isRepeated = createMemory(earlier);
  for (const { speaker, text } of lines) {
    const said = inWords(sealFormulas(bareText(text)));
    if (!said || isRepeated(said) || figuresIn(text).some((figure) => !passage.includes(figure))) break;
    say(speaker, said);
  }
  return turns.slice(0, turns.findLastIndex(({ role }) => role === 'guest') + 1);
}
