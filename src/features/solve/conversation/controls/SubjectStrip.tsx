import { StyleSheet, useWindowDimensions } from 'react-native';
import Animated, { Easing, useAnimatedStyle, withTiming } from 'react-native-reanimated';
import type { Subject } from '@/features/solve/subjects/subjects';
import { SubjectScroller, type Fade } from '@/features/solve/subjects/SubjectScroller';
import { useTranslatedSubject } from '@/ui/text/labels';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const FADE_IN: Fade = { delay: 0, duration: 200 };
const AT_ONCE: Fade = { delay: 0, duration: 0 };
const MIN_CHIP_WIDTH = 80;
/** As faint as a name can be and keep a contrast of 4.5. */
const UNSELECTED_OPACITY = { light: 0.61, dark: 0.48 };

type Props = {
  selectedSubject: Subject;
  onSubjectSelect: (subject: Subject) => void;
  isActive: boolean;
  fadesIn: boolean;
};

/** The subjects above the input of an empty conversation. */
export function SubjectStrip({ selectedSubject, onSubjectSelect, isActive, fadesIn }: Props) {
  const { width } = useWindowDimensions();

  return (
    <SubjectScroller
      selected={selectedSubject}
      onSelect={onSubjectSelect}
      isLive={isActive}
      recentreDelay={50}
      fade={fadesIn ? FADE_IN : AT_ONCE}
      width={width}
      edgeSpace={(width - MIN_CHIP_WIDTH) / 2}
      gap={0}
      itemLabel="solve.chat.subject_chip"
      itemContext={(subject) => ({ subject, selected: subject === selectedSubject })}
      itemStyle={styles.chip}
      renderItem={(subject) => <SubjectChip subject={subject} isSelected={subject === selectedSubject} />}
    />
  );
}

function SubjectChip({ subject, isSelected }: { subject: Subject; isSelected: boolean }) {
  const colors = useThemeColors();
  const name = useTranslatedSubject()(subject);
  const opacity = isSelected ? 1 : UNSELECTED_OPACITY[colors.isDark ? 'dark' : 'light'];
  const fade = useAnimatedStyle(() => ({
    opacity: withTiming(opacity, { duration: 250, easing: Easing.out(Easing.ease) }),
  }));

  return (
    <Animated.Text numberOfLines={1} style={[styles.name, { color: colors.dark }, fade]}>
      {name}
    </Animated.Text>
  );
}

const styles = StyleSheet.create({
  chip: { minWidth: MIN_CHIP_WIDTH, paddingHorizontal: SPACE.lg },
  name: { fontSize: FONT_SIZE.control, fontWeight: '600' },
});
