import { countsUniversityYears } from '@/contract/rules/schoolYears';
import type { MessageKey, Translate } from '@/core/localisation/translate';
import {
  asksForDegree,
  audienceFor,
  type Audience,
  type OnboardingAnswers,
} from '@/features/onboarding/answers/onboardingAnswers';
import { dailyPayoffTitle, goalPayoffTitle, wordingFor } from '@/features/onboarding/answers/payoffCopy';
import type { OnboardingStep } from '@/features/onboarding/flow/onboardingSteps';
import { firstName } from '@/ui/text/firstName';

const TEXTS = {
  intent: {
    self: 'What do you need most right now?',
    child: 'What does your child need most right now?',
    class: 'What do your students need most right now?',
  },
  dailyTime: {
    self: 'How long can you study each day?',
    child: 'How long can they study each day?',
    class: 'How long should your students study each day?',
  },
  dailyTimeReason: {
    self: "We'll use this to personalize your experience.",
    child: "We'll use this to personalize your child's experience.",
    class: "We'll use this to personalize your students' experience.",
  },
  worry: {
    self: "What's your biggest concern about school right now?",
    child: "What's your biggest concern about their schoolwork right now?",
    class: "What's your biggest concern about your class right now?",
  },
  goal: {
    self: 'What do you want to achieve with Kestova AI?',
    child: 'What do you want them to achieve with Kestova AI?',
    class: 'What do you want your students to achieve with Kestova AI?',
  },
  level: { self: 'What level are you studying at?', child: 'What level is your child at?', class: 'Who do you teach?' },
  year: { self: 'What year are you in?', child: 'What year are they in?', class: 'Which year do you teach?' },
  grade: { self: 'What grade are you in?', child: 'What grade is your child in?', class: 'What grade do you teach?' },
  degree: { self: "What's your degree?", child: "What's their degree?", class: 'What do you teach?' },
  subject: {
    self: 'What are you studying?',
    child: 'Which subject do they need help with?',
    class: 'What do you teach?',
  },
} satisfies Record<string, Record<Audience, MessageKey>>;

type Copy = { title: string; subtitle?: string };

/** A step's title and subtitle, worded for a student, a parent or a teacher. */
export function stepCopy(step: OnboardingStep, answers: OnboardingAnswers, t: Translate): Copy {
  const text = (name: keyof typeof TEXTS) => t(TEXTS[name][audienceFor(answers)]);

  switch (step) {
    case 'role':
      return { title: t('What best describes you?') };
    case 'referral':
      return { title: t('Where did you hear about Kestova?') };
    case 'name':
      return { title: t('What should we call you?'), subtitle: t('Just your first name is fine.') };
    case 'intent':
    case 'worry':
    case 'goal':
      return { title: text(step) };
    case 'daily-time':
      return { title: text('dailyTime'), subtitle: text('dailyTimeReason') };
    case 'daily-payoff':
      return { title: dailyPayoffTitle(t, answers) };
    case 'goal-payoff':
      return { title: goalPayoffTitle(t, answers) };
    case 'school-level':
      return { title: text('level') };
    case 'school-year':
      return { title: text(countsUniversityYears(answers.schoolLevel) ? 'year' : 'grade') };
    case 'subject':
      return { title: text(asksForDegree(answers) ? 'degree' : 'subject') };
    case 'reminders':
      return {
        title: t(
          wordingFor(answers, { self: "We'll remind you to study", others: "We'll remind you to keep them on track" }),
        ),
        subtitle: t('A quick nudge at the right time, so nothing slips.'),
      };
    case 'personalizing':
      return { title: t('Personalizing your study profile'), subtitle: t('This will just take a moment...') };
    case 'profile-ready': {
      const name = firstName(answers.name);
      return { title: name ? t('{name}, your plan is ready', { name }) : t('Your plan is ready') };
    }
  }
}
