import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { ramp } from '@/features/onboarding/intro/deck/deckMotion';
import { ACCENT, BORDER_WIDTH, DeckText, type PreviewProps } from '@/features/onboarding/intro/deck/previewParts';
import { CARD } from '@/features/onboarding/intro/deckSize';
import { titleScale } from '@/features/onboarding/scene/sceneLayout';
import { BALANCED_LINES_PROPS } from '@/platform/view/balancedLines';
import { useThemeColors } from '@/ui/theme/useTheme';

const PERSPECTIVE = 800;
const TEXT_SIZE = 16;
/** The card less its own and the face's paddings and borders. */
const TEXT_WIDTH = CARD.width - 2 * (16 + 12 + 2 * BORDER_WIDTH);

export function FlashcardPreview({ local }: PreviewProps) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();

  return (
    <View style={styles.faces}>
      <Face local={local} hint={translate('Question')} text={translate('What does the mitochondria do?')} />
      <Face
        isAnswer
        local={local}
        hint={translate('Answer')}
        text={translate('It turns food into energy the cell can use.')}
      />
    </View>
  );
}

type FaceProps = Pick<PreviewProps, 'local'> & { isAnswer?: boolean; hint: string; text: string };

function Face({ isAnswer = false, local, hint, text }: FaceProps) {
  const styles = useTabletStyles(describeStyles);
  const colors = useThemeColors();
  const fontSize = useTabletSize()(TEXT_SIZE) * titleScale(text, TEXT_SIZE, TEXT_WIDTH);

  const turned = useAnimatedStyle(() => {
    const flip = ramp(local.get(), 0.35, 0.52);
    const isAnswerUp = flip >= 0.5;
    return {
      opacity: isAnswer === isAnswerUp ? 1 : 0,
      transform: [{ perspective: PERSPECTIVE }, { rotateY: `${(isAnswer ? flip - 1 : flip) * 180}deg` }],
    };
  });
  const paint = isAnswer
    ? { borderColor: ACCENT, backgroundColor: colors.surfaceTint }
    : { borderColor: colors.line, backgroundColor: colors.surfacePage };

  return (
    <Animated.View style={[StyleSheet.absoluteFill, styles.face, paint, turned]}>
      <DeckText style={[styles.hint, { color: isAnswer ? colors.brandText : colors.fgMuted }]}>{hint}</DeckText>
      <DeckText numberOfLines={4} {...BALANCED_LINES_PROPS} style={[styles.text, { fontSize }]}>
        {text}
      </DeckText>
    </Animated.View>
  );
}

function describeStyles(s: SizeFunction) {
  return StyleSheet.create({
    faces: { height: s(132) },
    face: {
      justifyContent: 'center',
      gap: s(6),
      paddingHorizontal: s(12),
      borderRadius: s(16),
      borderWidth: BORDER_WIDTH,
    },
    hint: {
      fontSize: s(11),
      fontWeight: '800',
      letterSpacing: s(0.8),
      textAlign: 'center',
      textTransform: 'uppercase',
    },
    text: { lineHeight: s(22), fontWeight: '700', textAlign: 'center' },
  });
}
