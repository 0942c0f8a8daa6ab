import { StyleSheet, Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { MAX_ONBOARDING_SUBJECT_LENGTH } from '@/contract/constants';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { cardLook } from '@/features/onboarding/controls/cardLook';
import { OnboardingTextField } from '@/features/onboarding/controls/OnboardingTextField';
import { toy } from '@/features/onboarding/controls/ScaledIcon';
import { useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { Entering, staggerDelay } from '@/features/onboarding/scene/Entering';
import { ARROW_FOCUS } from '@/platform/input/arrowFocus';
import { currentChoiceProps } from '@/platform/view/currentChoice';
import { PressableScale } from '@/ui/controls/PressableScale';
import { selectionAsync } from '@/ui/haptics/hapticsManager';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import type { ThemeColors } from '@/ui/theme/palette';
import { MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';
import { useIsDark } from '@/ui/theme/useTheme';

type Suggestion = { label: MessageKey; icon: IconName };

const SCHOOL_SUBJECTS: Suggestion[] = [
  { label: 'Math', icon: 'math' },
  { label: 'Biology', icon: 'biology' },
  { label: 'Chemistry', icon: 'chemistry' },
  { label: 'Physics', icon: 'physics' },
  { label: 'English', icon: 'literature' },
  { label: 'History', icon: 'history' },
  { label: 'Geography', icon: 'world-globe' },
  { label: 'Languages', icon: 'languages' },
  { label: 'Computer Science', icon: 'laptop-computer' },
  { label: 'Economics', icon: 'economics' },
  { label: 'Business', icon: 'billing' },
  { label: 'Psychology', icon: 'psychology' },
  { label: 'Sociology', icon: 'people' },
  { label: 'Music', icon: 'podcast' },
];

const DEGREES: Suggestion[] = [
  { label: 'Medicine', icon: 'love-heart' },
  { label: 'Nursing', icon: 'people' },
  { label: 'Law', icon: 'guarantee-shield' },
  { label: 'Computer Science', icon: 'laptop-computer' },
  { label: 'Engineering', icon: 'compute-chip' },
  { label: 'Business', icon: 'billing' },
  { label: 'Economics', icon: 'economics' },
  { label: 'Accounting', icon: 'data' },
  { label: 'Psychology', icon: 'psychology' },
  { label: 'Biology', icon: 'biology' },
  { label: 'Chemistry', icon: 'chemistry' },
  { label: 'Pharmacy', icon: 'water-drops' },
  { label: 'Education', icon: 'tutor-lesson' },
  { label: 'Architecture', icon: 'home-house' },
];

type Props = {
  subject: string | undefined;
  isDegree: boolean;
  accent: string;
  onChoose: (label: string) => void;
  onType: (text: string) => void;
  onSubmit: () => void;
};

export function SubjectStep({ subject = '', isDegree, accent, onChoose, onType, onSubmit }: Props) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  // On a dark card the accent is too dim for text. There the chip's border alone takes it.
  const selectedLabel = !useIsDark() && { color: accent };

  return (
    <View style={styles.column}>
      <View>
        <OnboardingTextField
          accent={accent}
          value={subject}
          onChangeText={onType}
          onSubmitEditing={() => onSubmit()}
          maxLength={MAX_ONBOARDING_SUBJECT_LENGTH}
          placeholder={translate(isDegree ? 'Type your degree' : 'Type any subject')}
          aria-label={translate(isDegree ? 'Degree' : 'Subject')}
          autoCapitalize="words"
          returnKeyType="next"
          style={styles.field}
        />
        <View style={styles.pen}>{toy('pen-edit', ICON_SIZE.control)}</View>
      </View>

      <Text style={styles.hint}>{translate('Or pick one')}</Text>
      <View {...ARROW_FOCUS.choices} style={styles.chips}>
        {(isDegree ? DEGREES : SCHOOL_SUBJECTS).map(({ label, icon }, position) => {
          const text = translate(label);
          const isSelected = text === subject;
          return (
            <Entering key={label} delay={staggerDelay(position)} style={styles.slot}>
              <PressableScale
                ph-label="onboarding.subject.suggestion_chip"
                {...analyticsContext({ list_position: position, option: label })}
                {...currentChoiceProps(isSelected)}
                onPress={() => {
                  void selectionAsync();
                  onChoose(text);
                }}
                targetStyle={styles.target}
                style={[styles.chip, isSelected && { borderColor: accent }]}
              >
                {toy(icon, ICON_SIZE.small)}
                <Text style={[styles.label, isSelected && selectedLabel]}>{text}</Text>
              </PressableScale>
            </Entering>
          );
        })}
      </View>
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    column: { gap: s(12) },
    field: { paddingStart: s(54) },
    pen: { position: 'absolute', top: 0, bottom: 0, start: s(18), justifyContent: 'center', pointerEvents: 'none' },
    hint: { marginTop: s(4), fontSize: s(14), fontWeight: '700', color: colors.fgMuted },
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: s(8) },
    slot: { maxWidth: '100%' },
    target: { borderRadius: RADIUS.pill },
    chip: {
      ...cardLook(s, colors, { border: 2, edge: 4, radius: RADIUS.pill }),
      minHeight: s(MIN_TOUCH_SIZE),
      flexDirection: 'row',
      alignItems: 'center',
      gap: s(6),
      paddingHorizontal: s(12),
    },
    label: { flexShrink: 1, fontSize: s(15), fontWeight: '700', color: colors.fg },
  });
}
