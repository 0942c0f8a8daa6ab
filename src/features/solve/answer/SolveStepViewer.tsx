/*
 * Draws one answer from top to bottom: the result on a tinted ground, the steps as cards, and a
 * closing card that repeats the result. It holds no open card itself; the parent names it through
 * `focusedCard`, and a press goes back through `onToggle` with the card's index. From that one
 * number come the state of each card, the dimming of the top part and the choice of the title that
 * marks key terms.
 */
import { Text, View } from 'react-native';
import type { KeyTerm, SolveAnswer } from '@/contract/models/solve';
import { useTranslate } from '@/core/localisation/useTranslate';
import { FadeSlideIn } from '@/features/solve/answer/FadeSlideIn';
import type { ScrollRef } from '@/features/solve/answer/scrollIntoView';
import { GUTTER, SectionHeading } from '@/features/solve/answer/SectionHeading';
import { DIMMED, StepCard } from '@/features/solve/answer/StepCard';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { SolveContent } from '@/ui/richText/SolveContent';
import { legibleWith, tintOver } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const TINT = 0.07;

type Props = {
  answer: SolveAnswer;
  accentColor: string;
  parentScrollRef?: ScrollRef;
  keywords?: KeyTerm[];
  onKeywordPress: (keyword: KeyTerm) => void;
  /**
   * Decided by the parent, which counts the same card for the focus.
   */
  hasClosingCard: boolean;
  /** The closing card has been drawn. */
  onStepsComplete?: () => void;
  /** A step's index, or the number of steps for the closing card. */
  focusedCard: number | null;
  onToggle: (card: number) => void;
};

/** One answer: its result, its steps as cards that open, and the result once more. */
export function SolveStepViewer(props: Props) {
  const { answer, accentColor, parentScrollRef, keywords, onKeywordPress } = props;
  const { hasClosingCard, onStepsComplete, focusedCard, onToggle } = props;
  const { finalAnswer, solvingSteps } = answer;
  const styles = useStyles();
  const translate = useTranslate();

  // With two steps, `focusedCard` 2 makes the closing card focused and cards 0 and 1 dimmed; null
  // leaves all of them collapsed.
  const cardProps = (index: number) => ({
    state:
      focusedCard === null
        ? ('collapsed' as const)
        : focusedCard === index
          ? ('focused' as const)
          : ('dimmed' as const),
    onToggle: () => onToggle(index),
    parentScrollRef,
  });

  // Cards are keyed by step number, which must be unique within an answer, so they stay mounted as
  // more steps stream in. The spoken name drops the signs for maths and emphasis: 'Divide by $2$'
  // becomes 'Divide by 2', and a title with nothing left is called 'Explanation'. Without steps
  // there is no heading to part the result from the closing card, so a gap does it.
  return (
    <View style={styles.viewer}>
      <View style={[styles.top, focusedCard !== null && DIMMED]}>
        {finalAnswer !== '' && <FinalAnswer content={finalAnswer} accentColor={accentColor} />}
        {solvingSteps.length > 0 && (
          <SectionHeading icon="list-rows" iconSize={ICON_SIZE.small} title={translate('Solving Steps')} />
        )}
      </View>
      {solvingSteps.map(({ step, title, explanation }, index) => (
        <StepCard
          key={`step-${step}`}
          label="solve.step_viewer.step_card"
          name={title.replace(/[$*]/g, '').trim() || translate('Explanation')}
          explanation={explanation}
          {...cardProps(index)}
        >
          <StepTitle
            title={title}
            keywords={focusedCard === index ? keywords : undefined}
            onKeywordPress={onKeywordPress}
          />
        </StepCard>
      ))}
      {hasClosingCard && (
        <FadeSlideIn onComplete={onStepsComplete}>
          {solvingSteps.length === 0 && <View style={styles.gap} />}
          <StepCard
            label="solve.step_viewer.solution_card"
            name={translate('Final Answer')}
            explanation={finalAnswer}
            {...cardProps(solvingSteps.length)}
          >
            <Text style={styles.closingTitle}>{translate('Final Answer')}</Text>
          </StepCard>
        </FadeSlideIn>
      )}
    </View>
  );
}

/** Apart from the list, whose rows are all made anew with each snapshot, so that an unchanged title is left alone. */
function StepTitle({
  title,
  keywords,
  onKeywordPress,
}: { title: string } & Pick<Props, 'keywords' | 'onKeywordPress'>) {
  // `keywords` is undefined for a closed card, so a new list of terms in a snapshot doesn't touch
  // its title.
  return <SolveContent content={title} keywords={keywords} onKeywordPress={onKeywordPress} />;
}

function FinalAnswer({ content, accentColor }: { content: string; accentColor: string }) {
  const styles = useStyles();
  const translate = useTranslate();
  // The label stands on the tinted ground, not on the plain background, so its colour is made
  // legible against the mix.
  const ground = tintOver(accentColor, TINT, useThemeColors().background);

  return (
    <View testID="solve.final_answer" style={[styles.result, { backgroundColor: ground }]}>
      <View style={[styles.bar, { backgroundColor: accentColor }]} />
      <View style={styles.resultBody}>
        <Text role="heading" style={[styles.resultLabel, { color: legibleWith(accentColor, ground) }]}>
          {translate('Final Answer')}
        </Text>
        <SolveContent content={content} />
      </View>
    </View>
  );
}

/**
 * The viewer reaches out into the side margins by GUTTER, and `top` and the cards pad by the same
 * amount, so text stays in line while an open card's ground runs wider.
 */
const useStyles = themedStyles((colors) => ({
  viewer: { marginHorizontal: -GUTTER },
  top: { paddingHorizontal: GUTTER },
  result: { flexDirection: 'row', borderRadius: RADIUS.lg, overflow: 'hidden' },
  bar: { width: 6 },
  resultBody: { flex: 1, gap: SPACE.sm, padding: SPACE.lg },
  resultLabel: { fontSize: FONT_SIZE.body, fontWeight: '700' },
  gap: { height: SPACE.xxl },
  closingTitle: { fontSize: FONT_SIZE.heading, lineHeight: 28, color: colors.fg },
}));
