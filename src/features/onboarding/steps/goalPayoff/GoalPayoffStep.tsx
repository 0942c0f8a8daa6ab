import { View } from 'react-native';
import type { OnboardingGoal } from '@/contract/constants';
import { useTabletSize } from '@/features/onboarding/controls/useTabletSize';
import { GradeChart, HomeworkChart } from '@/features/onboarding/steps/goalPayoff/barCharts';
import { HarvardQuote } from '@/features/onboarding/steps/goalPayoff/HarvardQuote';
import { RisingPath } from '@/features/onboarding/steps/goalPayoff/RisingPath';
import { ZubBeforeAfter } from '@/features/onboarding/steps/goalPayoff/ZubBeforeAfter';

type Props = { goal: OnboardingGoal; accent: string };

/** Answers the chosen goal with a picture of it reached. */
export function GoalPayoffStep(props: Props) {
  const s = useTabletSize();
  return (
    <View style={{ gap: s(16) }}>
      <GoalAnimation {...props} />
      <HarvardQuote />
    </View>
  );
}

function GoalAnimation({ goal, accent }: Props) {
  switch (goal) {
    case 'ace_exams':
      return <ZubBeforeAfter before="sad" after="cheer" beforeLabel="Unprepared" afterLabel="Prepared" />;
    case 'understand_subject':
      return <ZubBeforeAfter before="puzzled" after="lightbulb" beforeLabel="Confused" afterLabel="It clicks" />;
    case 'better_grades':
      return <GradeChart accent={accent} />;
    case 'homework_faster':
      return <HomeworkChart accent={accent} />;
    case 'dream_university':
      return <RisingPath accent={accent} />;
  }
}
