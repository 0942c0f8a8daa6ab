/*
 * Answers a student's spoken question with sentences that are ready for a voice. It first looks up
 * the passages of the material that suit the question, in a child process, then sends them to the
 * model after the latest exchanges. As the model writes, whole sentences are split off, freed of
 * marks and formulas and handed on one by one.
 */
import { inChild } from '../../ground/jobs/inChild.ts';
import { withoutCircles } from '../../models/languageModel/circles.ts';
import type { Message, Model } from '../../models/languageModel/model.ts';
import { asMaterial, languageNamed, MATERIAL_IS_DATA, shortened } from '../../models/languageModel/prompting.ts';
import { withoutMarks } from '../../skills/reading/naming.ts';
import { inWords } from '../../skills/speaking/inWords.ts';
import { linesIn } from '../../skills/speaking/lines/lines.ts';
import type { SpokenLanguage } from '../../skills/speaking/spokenLanguages.ts';
import type { Material } from '../../skills/writing/material.ts';
import { sealFormulas } from '../../skills/writing/page/markup.ts';
import type * as Passages from '../chat/withModel/passages.ts';

/**
 * The module is imported as a type alone and named by its URL, since its code runs in the child.
 */
const reading = inChild<typeof Passages>(new URL('../chat/withModel/passages.ts', import.meta.url));
const BOUNDS = { seconds: 60, megabytes: 1024 };

export type Exchange = { question: string; answer: string };

const REMEMBERED_EXCHANGES = 4;
/** Of what fits into a request. */
const SHARES = { material: 0.45, question: 0.15 };
/** While a slow model reads, whoever is on the phone hears nothing. */
const READING_SECONDS = 3;

const instructionsFor = (name: string, language: SpokenLanguage) => `
You are on the phone with a student who learns from the study set "${name}". Your words are spoken, so write them as one says them.

- Answer what was said last, first of all, in two or three short sentences.
- Write plain ${languageNamed(language)}, whatever language the student speaks: your voice knows no other. No lists, no Markdown, no formulas, no symbols.
- Go by the material that comes with the question. If it doesn't answer the question, say so in a few words, and then answer from what you know.
- Never make anything up. If you don't know, say so.
- The student's words were recognised by a machine. Where a word makes no sense, think of one from the material that sounds alike.

${MATERIAL_IS_DATA}`;

/** `language` is the one in which the answer will be spoken. */
type Asked = { question: string; earlier: Exchange[]; language: SpokenLanguage };

/** The answer sentence by sentence, so that its first one can be spoken while the others are written. */
export async function* answerAloud(
  model: Model,
  material: Material,
  { question, earlier, language }: Asked,
  signal: AbortSignal,
) {
  // A question such as "And why?" has few words to search by, so the one before it goes along.
  const search = { words: question, scene: earlier.at(-1)?.question };
  const inTime = model.pace ? model.pace.reads * READING_SECONDS : Infinity;
  // A model that reads 100 tokens a second gets 300 at most, even if 45% of its context were 3600.
  // Without a known pace, the share of the context alone is the limit.
  const room = Math.floor(Math.min(model.contextTokens * SHARES.material, inTime));
  const { text } = await reading('passagesFor', [material, search, room], { ...BOUNDS, signal });
  const messages = earlier.slice(-REMEMBERED_EXCHANGES).flatMap((exchange): Message[] => [
    { role: 'user', text: shortened(exchange.question, 100) },
    { role: 'assistant', text: shortened(exchange.answer, 150) },
  ]);
  const last = shortened(question, model.contextTokens * SHARES.question);

  const sentences = new Intl.Segmenter(language, { granularity: 'sentence' });
  let written = '';
  let hasSpoken = false;
  // The last segment may still grow, so it is held back until more comes: of "It is a delta. It
  // gr", the first sentence is yielded and "It gr" stays. With `isOver`, the rest goes out too.
  function* finished(isOver = false) {
    const parts = Array.from(sentences.segment(written), ({ segment }) => segment);
    written = isOver ? '' : (parts.pop() ?? '');
    for (const part of parts) {
      const said = inWords(sealFormulas(withoutMarks(part)), language);
      if (!said) continue;
      hasSpoken = true;
      yield said;
    }
  }

  const prompt = {
    instructions: instructionsFor(material.name, language).trim(),
    // What changes with each question stands last: all before it has been read.
    messages: [...messages, { role: 'user' as const, text: `${asMaterial(text)}\n\n${last}` }],
    temperature: 0.3,
  };
  for await (const piece of withoutCircles(model.write(prompt, signal), prompt.instructions)) {
    written += piece;
    yield* finished();
  }
  yield* finished(true);
  // If nothing was left to say, the listener hears this line instead of silence.
  if (!hasSpoken) yield linesIn(language).live.toBeRead;
}
