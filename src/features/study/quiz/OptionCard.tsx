import type { Ref } from 'react';
import { Text, View } from 'react-native';
import { useSharedValue, withSequence } from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { ViewRef } from '@/features/study/kit/focus';
import { PressThroughContent } from '@/features/study/kit/PressThroughContent';
import { PressableScale } from '@/ui/controls/PressableScale';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { timed } from '@/ui/theme/motions';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const PRESS = { scale: 0.98, sink: timed(100), rise: timed(180) };
const selectionPulse = () => withSequence(timed(100)(0.98), timed(100)(1.01), timed(90)(1));

type Props = {
  ref?: Ref<ViewRef>;
  text: string;
  itemIndex: number;
  /** Where the option is shown, counted from 0. */
  place: number;
  mark: 'correct' | 'incorrect' | null;
  disabled: boolean;
  width: number;
  onChoose: () => void;
};

export function OptionCard({ ref, text, itemIndex, place, mark, disabled, width, onChoose }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const scale = useSharedValue(1);

  function choose() {
    onChoose();
    scale.set(selectionPulse());
  }

  return (
    <PressableScale
      ref={ref}
      ph-label="quiz.question.answer_option"
      ph-no-capture
      {...analyticsContext({ item_index: itemIndex, option_index: place })}
      disabled={disabled}
      feel={PRESS}
      scale={scale}
      onPress={choose}
      targetStyle={({ pressed }) => [styles.target, { width }, pressed && styles.held]}
      style={[styles.card, mark && styles[mark]]}
    >
      <View style={[styles.box, !mark && styles.numbered]}>
        {mark ? (
          <KestovaIcon
            name={mark}
            size={ICON_SIZE.small}
            accessibilityLabel={translate(mark === 'correct' ? 'Correct Answer' : 'Incorrect')}
          />
        ) : (
          <Text style={styles.number}>{place + 1}</Text>
        )}
      </View>
      <PressThroughContent content={text} textSize={FONT_SIZE.lead} style={styles.text} />
    </PressableScale>
  );
}

const useStyles = themedStyles((colors) => ({
  target: { maxWidth: '100%', borderRadius: RADIUS.lg },
  held: { opacity: 0.9 },
  card: {
    flexGrow: 1,
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingHorizontal: 14,
    paddingVertical: SPACE.md,
    borderRadius: RADIUS.lg,
    borderWidth: 1,
    borderColor: colors.isDark ? colors.lineStrong : colors.line,
    backgroundColor: colors.surfaceCard,
  },
  correct: { borderColor: colors.correctBorder, backgroundColor: colors.correctBackground },
  incorrect: { borderColor: colors.incorrectBorder, backgroundColor: colors.incorrectBackground },
  box: { minWidth: 32, minHeight: 32, alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.sm },
  numbered: { backgroundColor: colors.isDark ? colors.line : colors.surfaceSunken },
  number: { fontSize: FONT_SIZE.label, fontWeight: '600', color: colors.fgMuted },
  text: { flex: 1 },
}));
