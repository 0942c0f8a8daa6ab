import { z } from 'zod';
import type { Difficulty } from '../../../../src/contract/constants.ts';
import type { Prompt } from '../../../models/languageModel/model.ts';
import { asMaterial, asWish, languageNamed, MATERIAL_IS_DATA } from '../../../models/languageModel/prompting.ts';
import { markedTerms } from './marked.ts';

/** What a model found in a passage. */
export type Explained = { concept: string; meaning: string };

const MOST_TERMS = 4;

export const explanations = z.object({ cards: z.array(z.object({ concept: z.string(), meaning: z.string() })) });

const INSTRUCTIONS = `You write study cards from a passage of a student's material. Each card has
- "concept": the term, as it is written in the passage;
- "meaning": what the term means, said again in your own plain words, in at most 25 of them, without repeating the term.
Leave out what the passage only mentions.
${MATERIAL_IS_DATA}`;

const EXAMPLE = {
  passage: `# Running water
Streams wear down the land. The stones that a stream carries along its bed are its **bed load**. Where a river slows down near the sea, it drops its mud and sand, and a **delta** grows: flat, wet land with many channels. The **Nile** has a famous one.`,
  cards: [
    {
      concept: 'bed load',
      meaning: 'Stones that a stream moves along its bottom',
    },
    {
      concept: 'delta',
      meaning: 'Flat, wet land with many channels, built from the mud and sand that a river drops near the sea',
    },
  ],
};

const DIFFICULTIES: Record<Difficulty, string> = {
  auto: '',
  easy: 'Take only the basic ones, and explain them in the simplest everyday words.',
  medium: '',
  hard: 'Be exact in each meaning: name its conditions, causes or limits.',
};

/** How a student wants it. `language` is a code, such as "de". */
type Wish = { language?: string; difficulty?: Difficulty; instructions?: string | null };

function request(passage: string, { language, difficulty = 'auto', instructions }: Wish) {
  const marked = markedTerms(passage);
  const wishes = [
    instructions
      ? `The student asks for this: ${asWish(instructions)}. Write cards for that alone, and none if the passage has nothing of it. A "concept" may then also be a date, a name or a formula.`
      : marked.length > 0
        ? `Explain these terms, one card for each that the passage explains: ${marked.join('; ')}.`
        : `Explain the terms that the passage defines or explains, at most ${MOST_TERMS}.`,
    DIFFICULTIES[difficulty],
    language && `Write each "meaning" in ${languageNamed(language)}.`,
  ];
  return [asMaterial(passage), ...wishes.filter(Boolean)].join('\n');
}

const bare = (term: string) => term.toLowerCase().replace(/[^\p{L}\p{M}\d]/gu, '');

/** The terms for which it was asked. A weak model also explains the examples that stand around them. */
export function wantedOf({ cards }: z.output<typeof explanations>, passage: string): Explained[] {
  const wanted = markedTerms(passage).map(bare);
  if (wanted.length === 0) return cards;
  return cards.filter(({ concept }) => {
    const term = bare(concept);
    return term && wanted.some((each) => each.includes(term) || term.includes(each));
  });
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
