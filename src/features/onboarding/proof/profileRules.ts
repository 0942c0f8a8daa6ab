import { msg, type Translate } from '@/core/localisation/translate';
import { dailyMinutesLabel } from '@/features/onboarding/answers/dailyMinutes';
import { isForSomeoneElse, type OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import { profileGoalHeadline } from '@/features/onboarding/answers/payoffCopy';
import { schoolLevelLabel, schoolYearLabel } from '@/features/onboarding/answers/schoolLabels';
import { STORE_REVIEWS, type Review, type ReviewTopic } from '@/features/onboarding/proof/sampleContent';
import type { IconName } from '@/ui/icons/iconMap';

const ROLE_NAMES = { student: msg('Student'), parent: msg('Parent'), teacher: msg('Teacher'), other: msg('Learner') };

/** Whom the plan is for. */
export function profileDescription(translate: Translate, answers: OnboardingAnswers) {
  const { role = 'student', schoolLevel, schoolYear } = answers;
  const roleName = translate(ROLE_NAMES[role]);
  const pieces = [
    isForSomeoneElse(answers) && roleName,
    schoolLevel && schoolLevelLabel(translate, schoolLevel),
    schoolYear !== undefined && schoolYearLabel(translate, schoolLevel, schoolYear),
  ];
  return pieces.filter(Boolean).join(' · ') || roleName;
}

export type PlanRow = { icon: IconName; label: string; value: string; detail?: string };

export function planRows(translate: Translate, answers: OnboardingAnswers): PlanRow[] {
  const subject = answers.subject?.trim();
  const description = profileDescription(translate, answers);
  const focus = subject ? { value: subject, detail: description } : { value: description };
  const rows: PlanRow[] = [
    { icon: 'bullseye', label: translate('Goal'), value: profileGoalHeadline(translate, answers) },
    { icon: 'study-sets', label: translate('Focus'), ...focus },
  ];
  if (answers.dailyMinutes === undefined) return rows;

  const value = translate('{count} min a day', { count: dailyMinutesLabel(answers.dailyMinutes) });
  return [...rows, { icon: 'alarm-clock', label: translate('Daily study'), value }];
}

type TopicOf<Answer extends keyof OnboardingAnswers> = Partial<
  Record<NonNullable<OnboardingAnswers[Answer]>, ReviewTopic>
>;

const WORRY_TOPICS: TopicOf<'worry'> = {
  exam_stress: 'exams',
  teacher_pace: 'understanding',
  homework_time: 'understanding',
  where_to_start: 'ease',
  low_grades: 'grades',
};

const GOAL_TOPICS: TopicOf<'goal'> = {
  ace_exams: 'exams',
  better_grades: 'grades',
  homework_faster: 'understanding',
  dream_university: 'grades',
  understand_subject: 'understanding',
};

const REVIEWS_SHOWN = 5;

/** Reviews about the worry come first, then those about the goal, then the others. */
export function reviewsFor({ worry, goal }: OnboardingAnswers): Review[] {
  const wanted = [worry && WORRY_TOPICS[worry], goal && GOAL_TOPICS[goal]];
  const matching = wanted.flatMap((topic) => STORE_REVIEWS.filter((review) => review.topic === topic));
  return [...new Set([...matching, ...STORE_REVIEWS])].slice(0, REVIEWS_SHOWN);
}
