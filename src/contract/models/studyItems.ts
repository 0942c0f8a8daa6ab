import type { StudyStatus } from '../constants.ts';

export type StudyItem = { _id: string; status: StudyStatus; topic?: string };

export type Flashcard = StudyItem & { front: string; back: string };

export type QuizOption = { text: string; isCorrect: boolean };
export type QuizQuestion = StudyItem & { question: string; options: QuizOption[]; explanation?: string };

export type WrittenTest = StudyItem & { question: string; modelAnswer: string; explanation?: string };

/** `text` holds one blank. */
export type FillInTheBlankQuestion = StudyItem & { text: string; answer: string; hint?: string; explanation?: string };

/** The position at which a session resumes; absent means 0. */
export type SessionPosition = { currentIndex?: number };

export type AnswerValidation = { isCorrect: boolean } & (
  { statusUpdated: true; newStatus: StudyStatus } | { statusUpdated: false; newStatus?: StudyStatus }
);
