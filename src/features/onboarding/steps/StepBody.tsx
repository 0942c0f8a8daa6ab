import { useTranslate } from '@/core/localisation/useTranslate';
import {
  answeredDailyMinutes,
  answeredGoal,
  asksForDegree,
  type OnboardingAnswers,
} from '@/features/onboarding/answers/onboardingAnswers';
import { ChoiceTiles, type TileChoice } from '@/features/onboarding/controls/ChoiceTiles';
import { OnboardingTextField } from '@/features/onboarding/controls/OnboardingTextField';
import type { OnboardingFlow } from '@/features/onboarding/flow/useOnboardingFlow';
import { ProfileReadyStep } from '@/features/onboarding/proof/ProfileReadyStep';
import { StudyClock } from '@/features/onboarding/proof/StudyClock';
import {
  concernChoices,
  goalChoices,
  intentChoices,
  referralChoices,
  roleChoices,
  schoolLevelChoices,
  schoolYearChoices,
} from '@/features/onboarding/steps/choiceTables';
import { DailyTimeStep } from '@/features/onboarding/steps/DailyTimeStep';
import { GoalPayoffStep } from '@/features/onboarding/steps/goalPayoff/GoalPayoffStep';
import { PersonalizingStep } from '@/features/onboarding/steps/PersonalizingStep';
import { ReminderPreview } from '@/features/onboarding/steps/ReminderPreview';
import { SubjectStep } from '@/features/onboarding/steps/SubjectStep';
import { useIsDark } from '@/ui/theme/useTheme';

type Props = { flow: OnboardingFlow; title: string; accent: string };

export function StepBody({ flow, title, accent }: Props) {
  const t = useTranslate();
  const isDark = useIsDark();
  const { step, answers, choose, update, advance } = flow;

  function tiles<Field extends keyof OnboardingAnswers>(
    field: Field,
    layout: 'grid' | 'list',
    choices: TileChoice<NonNullable<OnboardingAnswers[Field]>>[],
  ) {
    return (
      <ChoiceTiles
        choices={choices}
        layout={layout}
        accent={accent}
        selected={answers[field]}
        onSelect={(value) => choose({ [field]: value })}
      />
    );
  }

  switch (step) {
    case 'role':
      return tiles('role', 'grid', roleChoices(t));
    case 'referral':
      return tiles('referralSource', 'grid', referralChoices(t, !isDark));
    case 'name':
      return (
        <OnboardingTextField
          accent={accent}
          autoFocus
          value={answers.name ?? ''}
          placeholder={t('Your first name')}
          aria-label={t('Your first name')}
          autoCapitalize="words"
          autoComplete="given-name"
          returnKeyType="next"
          onChangeText={(name) => update({ name })}
          onSubmitEditing={advance}
        />
      );
    case 'intent':
      return tiles('intent', 'list', intentChoices(t));
    case 'daily-time':
      return (
        <DailyTimeStep
          dailyMinutes={answers.dailyMinutes}
          accent={accent}
          onChoose={(dailyMinutes) => choose({ dailyMinutes })}
          onType={(dailyMinutes) => update({ dailyMinutes })}
        />
      );
    case 'daily-payoff':
      return <StudyClock minutes={answeredDailyMinutes(answers)} accent={accent} />;
    case 'worry':
      return tiles('worry', 'list', concernChoices(t, answers));
    case 'goal':
      return tiles('goal', 'list', goalChoices(t, answers));
    case 'goal-payoff':
      return <GoalPayoffStep goal={answeredGoal(answers)} accent={accent} />;
    case 'school-level':
      return tiles('schoolLevel', 'list', schoolLevelChoices(t));
    case 'school-year':
      return tiles('schoolYear', 'list', schoolYearChoices(t, answers.schoolLevel));
    case 'subject':
      return (
        <SubjectStep
          subject={answers.subject}
          isDegree={asksForDegree(answers)}
          accent={accent}
          onChoose={(subject) => choose({ subject })}
          onType={(subject) => update({ subject })}
          onSubmit={advance}
        />
      );
    case 'reminders':
      return <ReminderPreview answers={answers} />;
    case 'personalizing':
      return <PersonalizingStep answers={answers} accent={accent} onDone={advance} />;
    case 'profile-ready':
      return <ProfileReadyStep answers={answers} title={title} />;
  }
}
