import { z } from 'zod';
import type { Difficulty } from '../../../src/contract/constants.ts';
import type { Prompt } from '../../model/model.ts';
import { asMaterial, languageNamed, MATERIAL_IS_DATA } from '../../model/prompting.ts';

/** What a model found in a passage. `evidence` is the sentence that it rests on, copied from there. */
export type Explained = { concept: string; evidence: string; meaning: string };

const MOST_TERMS = 6;

// The fields are filled in the order of the alphabet, so the model copies a sentence before it explains.
export const explanations = z.object({
  cards: z.array(z.object({ concept: z.string(), evidence: z.string(), meaning: z.string() })),
});

const INSTRUCTIONS = `You write study cards from a passage of a student's material. Each card has
- "concept": the term, as it is written in the passage;
- "evidence": the sentence of the passage that explains it best, copied word for word;
- "meaning": what the term means, in your own plain words, in at most 25 words, without repeating the term.
Take the terms that the passage defines or explains, those in bold first. Leave out what it only mentions. Write at most ${MOST_TERMS} cards.
${MATERIAL_IS_DATA}`;

const EXAMPLE = {
  passage: `# Running water
Streams wear down the land. The stones that a stream carries along its bed are its **bed load**. Where a river slows down near the sea, it drops its mud and sand, and a **delta** grows: flat, wet land with many channels. The Nile has a famous one.`,
  cards: [
    {
      concept: 'bed load',
      evidence: 'The stones that a stream carries along its bed are its bed load.',
      meaning: 'The stones that a stream moves along its bottom',
    },
    {
      concept: 'delta',
      evidence:
        'Where a river slows down near the sea, it drops its mud and sand, and a delta grows: flat, wet land with many channels.',
      meaning: 'Flat, wet land with many channels, built from the mud and sand that a river drops near the sea',
    },
  ],
};

const DIFFICULTIES: Record<Difficulty, string> = {
  auto: '',
  easy: 'Take only the basic terms, and explain them in the simplest everyday words.',
  medium: '',
  hard: 'Take the finer points too, and be exact in each meaning: name its conditions, causes or limits.',
};

/** How a student wants it. `language` is a code, such as "de". */
type Wish = { language?: string; difficulty?: Difficulty; instructions?: string | null };

function request(passage: string, { language, difficulty = 'auto', instructions }: Wish) {
  const wishes = [
    DIFFICULTIES[difficulty],
    instructions &&
      `The student asks for this: "${instructions}". Write cards for that alone, and none if the passage has nothing of it. A "concept" may then also be a date, a name or a formula.`,
    language && `Write each "meaning" in ${languageNamed(language)}.`,
  ];
  return [asMaterial(passage), ...wishes.filter(Boolean)].join('\n');
}

export function explainPrompt(passage: string, wish: Wish): Prompt {
  return {
    instructions: INSTRUCTIONS,
    messages: [
      { role: 'user', text: request(EXAMPLE.passage, { language: 'en' }) },
      { role: 'assistant', text: JSON.stringify({ cards: EXAMPLE.cards }) },
      { role: 'user', text: request(passage, wish) },
    ],
  };
}
