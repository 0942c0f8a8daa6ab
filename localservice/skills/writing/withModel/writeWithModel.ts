import type { z } from 'zod';
import type { Ask } from '../../../models/languageModel/inTime.ts';
import { UnusableAnswer, type Prompt } from '../../../models/languageModel/model.ts';
import { inWriter } from '../inWriter.ts';
import type { WrittenItem } from '../writeMethod.ts';
import { explainPrompt, explanations, wantedOf } from './explain.ts';
import { lessonPart, lessonPrompt } from './lesson.ts';
import { passagesToExplain } from './marked.ts';
import { notesPart, notesPrompt } from './notes.ts';
import type { Cut } from './passages.ts';
import type { Wish } from './tasks.ts';

const TO_EXPLAIN: Cut = { words: 250, most: 10 };
const TO_READ: Record<'concise' | 'standard' | 'detailed', Cut> = {
  concise: { words: 350, most: 5 },
  standard: { words: 350, most: 9 },
  detailed: { words: 350, most: 20 },
};

/** The items of one method, from what a model says of the material passage by passage. */
export async function writeWithModel(wish: Wish, ask: Ask, signal: AbortSignal): Promise<WrittenItem[]> {
  const { method, material, options, language } = wish;
  const cutPassages = (cut: Cut) => inWriter(material, 'cutPassages', [material, cut], signal);

  /** A passage that a model can't cope with, or has no time for, is left to rules. */
  async function askOfEach<Passage extends { text: string }, Schema extends z.ZodType>(
    passages: Passage[],
    promptFor: (passage: string) => Prompt,
    schema: Schema,
  ) {
    const parts: (Passage & { answer: z.output<Schema> })[] = [];
    for (const passage of passages) {
      try {
        parts.push({ ...passage, answer: await ask(promptFor(passage.text), schema) });
      } catch (error) {
        if (!(error instanceof UnusableAnswer)) throw error;
      }
    }
    return parts;
  }

  if (method === 'notes' || method === 'personalTutor') {
    const { length = 'auto', customInstructions } = options[method] ?? {};
    const asked = {
      length: length === 'auto' ? 'standard' : length,
      language,
      instructions: customInstructions,
    } as const;
    const cut = TO_READ[asked.length];
    const passages = await cutPassages(cut);
    if (method === 'notes') {
      const parts = await askOfEach(passages, (passage) => notesPrompt(passage, asked), notesPart);
      return inWriter(material, 'makeNotes', [wish, { cut, parts }], signal);
    }
    const parts = await askOfEach(passages, (passage) => lessonPrompt(passage, asked), lessonPart);
    return inWriter(material, 'makeLesson', [wish, { cut, parts }], signal);
  }

  if (method === 'podcast' || method === 'liveTutor') return [];
  const { difficulty, customInstructions: instructions } = options[method] ?? {};
  const passages = await cutPassages(TO_EXPLAIN);
  const parts = await askOfEach(
    instructions ? passages : passagesToExplain(passages),
    (passage) => explainPrompt(passage, { language, difficulty, instructions }),
    explanations,
  );
  const explained = parts.flatMap(({ text, answer }) => (instructions ? answer.cards : wantedOf(answer, text)));
  return inWriter(material, 'makeItems', [wish, explained], signal);
}
