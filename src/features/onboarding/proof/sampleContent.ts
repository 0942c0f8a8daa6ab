// SAMPLE CONTENT: REPLACE BEFORE RELEASE.
// Every figure, honour and review below is made up, and onboarding shows them as facts. No other file repeats them.

export const JOINED_BY_ROLE = { student: 4_120_000, parent: 102_800, teacher: 143_700 } as const;

export const STORE_RATING_DISPLAY = '4.92';

export const STORE_RANK_DISPLAY = '#1';

/** Rounded down, since the texts say that there are more. */
const STUDENT_COUNT = Math.floor(JOINED_BY_ROLE.student / 100_000) * 100_000;

/** Grouped the English way in every language. */
export const STUDENT_COUNT_DISPLAY = String(STUDENT_COUNT).replace(/\B(?=(\d{3})+$)/g, ',');

export const STUDENT_COUNT_SHORT = `${STUDENT_COUNT / 1_000_000}M`;

export type ReviewTopic = 'grades' | 'exams' | 'understanding' | 'ease';

/** Shown as written, never translated. A card holds some 135 characters, and no two authors may be alike. */
export type Review = { author: string; quote: string; topic: ReviewTopic };

export const STORE_REVIEWS: readonly Review[] = [
  {
    author: 'Maya R.',
    quote: 'Went from a C to an A- in biology in one term. I just do the flashcards on the bus every morning.',
    topic: 'grades',
  },
  { author: 'Jonas K.', quote: 'Best report card I have ever brought home.', topic: 'grades' },
  {
    author: 'Priya S.',
    quote: 'The quizzes showed me what I only thought I knew. My history marks have gone up on every test since.',
    topic: 'grades',
  },
  {
    author: 'Theo B.',
    quote:
      'Turned twelve weeks of slides into practice questions before finals. First time I walked into an exam calm.',
    topic: 'exams',
  },
  {
    author: 'Amara O.',
    quote: 'My teacher goes way too fast. The lessons take it step by step, and chemistry finally makes sense.',
    topic: 'understanding',
  },
  {
    author: 'nightowl_leo',
    quote: 'It explains why an answer is wrong instead of just marking it. Homework takes me half as long now.',
    topic: 'understanding',
  },
  { author: 'Sofia M.', quote: 'Snap your notes, get flashcards. That really is all there is to it.', topic: 'ease' },
  {
    author: 'Daniel',
    quote: 'I never knew where to start. Now I upload the chapter and there is always a next thing to practise.',
    topic: 'ease',
  },
  { author: 'Hana T.', quote: 'Had my first study set ready before the kettle boiled.', topic: 'ease' },
];
