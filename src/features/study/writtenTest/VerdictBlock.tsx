import type { Ref } from 'react';
import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { ViewRef } from '@/features/study/kit/focus';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { FormattedContent } from '@/ui/richText/FormattedContent';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = { ref: Ref<ViewRef>; isCorrect: boolean; typedAnswer: string; modelAnswer: string };

/** What the student wrote, above the model answer. */
export function VerdictBlock({ ref, isCorrect, typedAnswer, modelAnswer }: Props) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const ownColor = isCorrect ? colors.mastered : colors.dangerText;

  return (
    <View ref={ref} style={[styles.block, isCorrect ? styles.correct : styles.incorrect]}>
      <Heading
        icon={isCorrect ? 'correct' : 'incorrect'}
        iconName={translate(isCorrect ? 'Correct!' : 'Incorrect')}
        text={translate('Your Answer')}
        color={ownColor}
      />
      <Text style={[styles.indented, styles.typed, { color: ownColor }]}>{typedAnswer.trim()}</Text>
      <View style={styles.rule} />
      <Heading
        icon={isCorrect ? 'mastered' : 'correct'}
        text={translate(isCorrect ? 'Ideal Answer' : 'Correct Answer')}
        color={colors.mastered}
      />
      <FormattedContent
        content={modelAnswer}
        textColor={colors.mastered}
        textSize={FONT_SIZE.control}
        style={styles.indented}
      />
    </View>
  );
}

type HeadingProps = { icon: IconName; iconName?: string; text: string; color: string };

function Heading({ icon, iconName, text, color }: HeadingProps) {
  const styles = useStyles();
  return (
    <View style={styles.heading}>
      <KestovaIcon name={icon} size={ICON_SIZE.small} accessibilityLabel={iconName} />
      <Text role="heading" style={[styles.headingText, { color }]}>
        {text}
      </Text>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  block: { minHeight: 200, padding: SPACE.lg, borderRadius: RADIUS.lg, borderWidth: 1 },
  correct: { borderColor: colors.correctBorder, backgroundColor: colors.correctBackground },
  incorrect: { borderColor: colors.incorrectBorder, backgroundColor: colors.incorrectBackground },
  heading: { flexDirection: 'row', alignItems: 'center', gap: SPACE.sm, marginBottom: 6 },
  headingText: { flex: 1, fontSize: FONT_SIZE.control, textAlign: textAlignStart, fontWeight: '700' },
  indented: { paddingStart: ICON_SIZE.small + SPACE.sm },
  typed: { fontSize: FONT_SIZE.control, lineHeight: 1.6 * FONT_SIZE.control },
  rule: { height: 1, marginVertical: SPACE.lg, backgroundColor: withAlpha(colors.fg, 0.1) },
}));
