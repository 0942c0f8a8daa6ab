import type { OnboardingGoal } from '@/contract/constants';
import type { MessageKey, Translate } from '@/core/localisation/translate';
import { dailyCommitment, dailyMinutesLabel, type DailyCommitment } from '@/features/onboarding/answers/dailyMinutes';
import {
  answeredDailyMinutes,
  answeredGoal,
  isForSomeoneElse,
  type OnboardingAnswers,
} from '@/features/onboarding/answers/onboardingAnswers';
import { STUDENT_COUNT_DISPLAY } from '@/features/onboarding/proof/sampleContent';

/** Without a text for `others`, a parent or teacher reads the same as a student. */
export type Wording = { self: MessageKey; others?: MessageKey };

export function wordingFor(answers: OnboardingAnswers, { self, others = self }: Wording): MessageKey {
  return isForSomeoneElse(answers) ? others : self;
}

const DAILY_PAYOFFS: Record<DailyCommitment, Wording> = {
  on_top: {
    self: '{count} minutes a day is enough to stay on top of your studies',
    others: '{count} minutes a day is enough to stay on top of their studies',
  },
  steady: {
    self: '{count} minutes a day keeps you making steady progress',
    others: '{count} minutes a day keeps them making steady progress',
  },
  ahead: {
    self: '{count} minutes a day puts you ahead of most students',
    others: '{count} minutes a day puts them ahead of most students',
  },
  full_potential: {
    self: '{count} minutes a day is what it takes to reach your full potential',
    others: '{count} minutes a day is what it takes to reach their full potential',
  },
};

const GOAL_PAYOFFS: Record<OnboardingGoal, Wording> = {
  ace_exams: { self: 'Walk into every exam prepared', others: 'Help them walk into every exam prepared' },
  better_grades: {
    self: "Get two grades higher with Kestova, or it's on us",
    others: "Get them two grades higher with Kestova, or it's on us",
  },
  homework_faster: { self: 'Finish homework 2x faster', others: 'Help them finish homework 2x faster' },
  dream_university: {
    self: 'Get the grades for your dream university',
    others: 'Help them get the grades for their dream university',
  },
  understand_subject: { self: 'Make every topic finally click', others: 'Help every topic finally click for them' },
};

const GOAL_HEADLINES: Record<OnboardingGoal, Wording> = {
  ace_exams: { self: 'Ace your upcoming exams', others: 'Ace their upcoming exams' },
  better_grades: { self: 'Turn your grades around', others: 'Turn their grades around' },
  homework_faster: { self: 'Finish homework 2x faster' },
  dream_university: { self: 'Get into your dream university', others: 'Get into their dream university' },
  understand_subject: { self: 'Reach your full potential', others: 'Reach their full potential' },
};

export function dailyPayoffTitle(t: Translate, answers: OnboardingAnswers) {
  const minutes = answeredDailyMinutes(answers);
  return t(wordingFor(answers, DAILY_PAYOFFS[dailyCommitment(minutes)]), { count: dailyMinutesLabel(minutes) });
}

export function goalPayoffTitle(t: Translate, answers: OnboardingAnswers) {
  return t(wordingFor(answers, GOAL_PAYOFFS[answeredGoal(answers)]));
}

export function profileGoalHeadline(t: Translate, answers: OnboardingAnswers) {
  return t(wordingFor(answers, GOAL_HEADLINES[answeredGoal(answers)]));
}

const DAILY_PROOFS: Record<DailyCommitment, MessageKey> = {
  on_top: '90% of users say they get more done in less time with Kestova AI.',
  steady: 'Students learn 2x faster with Kestova AI.',
  ahead: 'Students improve their grades by two levels with Kestova AI.',
  full_potential: 'Join {count}+ students reaching their full potential with Kestova AI.',
};

export function dailyProofLine(t: Translate, minutes: number) {
  return t(DAILY_PROOFS[dailyCommitment(minutes)], { count: STUDENT_COUNT_DISPLAY });
}
