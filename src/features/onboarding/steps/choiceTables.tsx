import type { ReactNode } from 'react';
import {
  ONBOARDING_GOALS,
  type OnboardingGoal,
  type OnboardingIntent,
  type OnboardingReferralSource,
  type OnboardingRole,
  type OnboardingWorry,
  type SchoolLevel,
} from '@/contract/constants';
import { schoolYearsFor } from '@/contract/rules/schoolYears';
import type { MessageKey, Translate } from '@/core/localisation/translate';
import { audienceFor, type Audience, type OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import { wordingFor, type Wording } from '@/features/onboarding/answers/payoffCopy';
import { schoolLevelLabel, schoolYearLabel } from '@/features/onboarding/answers/schoolLabels';
import type { TileChoice } from '@/features/onboarding/controls/ChoiceTiles';
import { ScaledIcon, toy } from '@/features/onboarding/controls/ScaledIcon';
import { JOINED_BY_ROLE } from '@/features/onboarding/proof/sampleContent';
import { InstagramIcon } from '@/ui/brand/InstagramIcon';
import { AppStoreIcon, FacebookIcon } from '@/ui/brand/plainLogos';
import { TikTokIcon } from '@/ui/brand/TikTokIcon';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';

const rowToy = (name: IconName) => toy(name, ICON_SIZE.row);
const logo = (draw: (size: number) => ReactNode) => <ScaledIcon size={ICON_SIZE.feature}>{draw}</ScaledIcon>;

export function roleChoices(t: Translate): TileChoice<OnboardingRole>[] {
  const joined = (role: keyof typeof JOINED_BY_ROLE) =>
    t('{count}+ joined', { count: JOINED_BY_ROLE[role].toLocaleString('en-US') });
  return [
    { value: 'student', label: t('A student'), detail: joined('student'), icon: toy('study-sets') },
    { value: 'parent', label: t('A parent'), detail: joined('parent'), icon: toy('love-heart') },
    { value: 'teacher', label: t('A teacher'), detail: joined('teacher'), icon: toy('tutor-lesson') },
    { value: 'other', label: t('Something else'), icon: toy('sparkles') },
  ];
}

export function referralChoices(t: Translate, isLightMode: boolean): TileChoice<OnboardingReferralSource>[] {
  return [
    { value: 'instagram', label: 'Instagram', icon: logo((size) => <InstagramIcon size={size} />) },
    { value: 'tiktok', label: 'TikTok', icon: logo((size) => <TikTokIcon size={size} isLightMode={isLightMode} />) },
    { value: 'facebook', label: 'Facebook', icon: logo((size) => <FacebookIcon size={size} />) },
    { value: 'friend_family', label: t('Friend or family'), icon: toy('love-heart') },
    { value: 'search_engine', label: t('Google or search'), icon: toy('search-glass') },
    { value: 'school', label: t('Teacher or school'), icon: toy('tutor-lesson') },
    { value: 'app_store', label: t('App Store'), icon: logo((size) => <AppStoreIcon size={size} />) },
    { value: 'ai_assistant', label: t('ChatGPT or AI search'), icon: toy('chat-bubble') },
    { value: 'other', label: t('Somewhere else'), icon: toy('sparkles') },
  ];
}

export function intentChoices(t: Translate): TileChoice<OnboardingIntent>[] {
  return [
    { value: 'better_grades', label: t('I want better grades'), icon: rowToy('goal') },
    { value: 'learn_faster', label: t('I want to learn faster'), icon: rowToy('lightning-bolt') },
    { value: 'just_exploring', label: t("I'm just exploring"), icon: rowToy('trophy-compass') },
  ];
}

export function dailyMinuteChoices(t: Translate): TileChoice<number>[] {
  return [
    { value: 15, label: t('15 min'), detail: t('Stay on top'), icon: toy('recent-clock') },
    { value: 30, label: t('30 min'), detail: t('Steady progress'), icon: toy('streak') },
    { value: 45, label: t('45 min'), detail: t('Get ahead'), icon: toy('lightning-bolt') },
    { value: 60, label: t('1 hour+'), detail: t('Full potential'), icon: toy('mastered') },
  ];
}

const CONCERNS: ({ value: OnboardingWorry; icon: IconName } & Record<Audience, MessageKey>)[] = [
  {
    value: 'exam_stress',
    icon: 'exam-date',
    self: 'Exams are giving me stress',
    child: 'Exams are stressing them out',
    class: 'Exams stress my students out',
  },
  {
    value: 'teacher_pace',
    icon: 'tutor-lesson',
    self: 'My teacher goes too fast or too slow',
    child: 'Their teacher goes too fast or too slow',
    class: "One pace doesn't fit the whole class",
  },
  {
    value: 'homework_time',
    icon: 'alarm-clock',
    self: 'I spend too much time on homework',
    child: 'They spend too much time on homework',
    class: 'Homework takes them too long',
  },
  {
    value: 'where_to_start',
    icon: 'study-plan',
    self: "I don't know where to start studying",
    child: "They don't know where to start studying",
    class: "They don't know where to start studying",
  },
  {
    value: 'low_grades',
    icon: 'alert-badge',
    self: 'I want better grades',
    child: 'Their grades need to improve',
    class: 'Their grades need to improve',
  },
];

export function concernChoices(t: Translate, answers: OnboardingAnswers): TileChoice<OnboardingWorry>[] {
  const audience = audienceFor(answers);
  return CONCERNS.map(({ value, icon, ...labels }) => ({ value, label: t(labels[audience]), icon: rowToy(icon) }));
}

const GOALS: Record<OnboardingGoal, Wording & { icon: IconName }> = {
  ace_exams: { icon: 'exam-prep', self: 'Ace upcoming exams' },
  better_grades: { icon: 'mastered', self: 'Turn bad grades into good grades' },
  homework_faster: { icon: 'short-on-time', self: 'Finish homework faster and save time' },
  dream_university: {
    icon: 'milestone',
    self: 'Get into my dream university',
    others: 'Get into their dream university',
  },
  understand_subject: {
    icon: 'tip',
    self: 'Just understand my subject better',
    others: 'Just understand their subjects better',
  },
};

export function goalChoices(t: Translate, answers: OnboardingAnswers): TileChoice<OnboardingGoal>[] {
  return ONBOARDING_GOALS.map((value) => ({
    value,
    label: t(wordingFor(answers, GOALS[value])),
    icon: rowToy(GOALS[value].icon),
  }));
}

const LEVELS: [SchoolLevel, IconName][] = [
  ['elementary', 'notes'],
  ['high_school', 'study-sets'],
  ['undergraduate', 'tutor-lesson'],
  ['graduate', 'milestone'],
  ['other', 'sparkles'],
];

export function schoolLevelChoices(t: Translate): TileChoice<SchoolLevel>[] {
  return LEVELS.map(([value, icon]) => ({ value, label: schoolLevelLabel(t, value), icon: rowToy(icon) }));
}

export function schoolYearChoices(t: Translate, level: SchoolLevel | undefined): TileChoice<number>[] {
  return schoolYearsFor(level).map((value) => ({ value, label: schoolYearLabel(t, level, value) }));
}
