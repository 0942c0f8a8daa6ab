/*
 * Lays out a solve response: a step viewer for each answer, then the resources, and a sheet for
 * the key term that was pressed. The number of cards in each answer goes to `useStepFocus`, which
 * tells each viewer which of its cards is open and takes the presses back, so one focus spans all
 * questions. `hasClosingCard` feeds both that count and the viewer, which keeps the focus from
 * reaching a card that isn't drawn. The streaming flags hold back the closing card and the
 * resources until they are due.
 */
import { Fragment, useState, type ComponentRef, type Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { KeyTerm, SolveAnswer } from '@/contract/models/solve';
import { useTranslate } from '@/core/localisation/useTranslate';
import { KeywordSheet } from '@/features/solve/answer/KeywordSheet';
import type { ScrollRef } from '@/features/solve/answer/scrollIntoView';
import { SolveStepViewer } from '@/features/solve/answer/SolveStepViewer';
import { useStepFocus } from '@/features/solve/answer/useStepFocus';
import type { StepNavState, StructuredSolveResponse } from '@/features/solve/model';
import { Resources } from '@/features/solve/resources/Resources';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

export type SolveResponseViewProps = {
  response: StructuredSolveResponse;
  accentColor: string;
  /** The conversation, which is scrolled to a card that opens. */
  parentScrollRef?: ScrollRef;
  onStepFocusChange?: (focused: boolean) => void;
  /**
   * The state also carries the operations that move the focus, such as `goNext`.
   */
  onStepNavChange?: (state: StepNavState) => void;
  /** With several answers, the ref of a marker at the end of the first. */
  onFirstAnswerRef?: Ref<ComponentRef<typeof View>>;
  isStreaming?: boolean;
  isSearchingLinks?: boolean;
  /** While streaming, all steps have come, so the closing card may follow them. */
  showFinalAnswer?: boolean;
  /**
   * Called when a closing card has come in during streaming; for a whole answer it isn't passed
   * on.
   */
  onStepsComplete?: () => void;
  /**
   * Decides alone when it is set; left out, the resources wait for the end of streaming.
   */
  showResources?: boolean;
};

/** A solve's answers and resources, whole or as far as they have arrived. It expects side margins of 20. */
export function SolveResponseView({
  response: { answers, links, keywords },
  accentColor,
  parentScrollRef,
  onStepFocusChange,
  onStepNavChange,
  onFirstAnswerRef,
  isStreaming = false,
  isSearchingLinks = false,
  showFinalAnswer = false,
  onStepsComplete,
  showResources,
}: SolveResponseViewProps) {
  const styles = useStyles();
  // The term, not its object: the entry is looked up in the current keywords at each render, and
  // if it is gone the sheet gets undefined.
  const [selectedTerm, setSelectedTerm] = useState<string>();
  const selectKeyword = ({ term }: KeyTerm) => setSelectedTerm(term);

  // An empty result gets no closing card. A result such as 'Four' waits for `showFinalAnswer`
  // while the answer streams.
  const hasClosingCard = ({ finalAnswer }: SolveAnswer) => finalAnswer !== '' && (!isStreaming || showFinalAnswer);
  // Two steps and a closing card give `steps` 2 and `cards` 3, with card 2 as the closing one.
  const { focusedCardOf, toggle } = useStepFocus({
    answers: answers.map((answer) => ({
      steps: answer.solvingSteps.length,
      cards: answer.solvingSteps.length + Number(hasClosingCard(answer)),
    })),
    onStepFocusChange,
    onStepNavChange,
  });
  const hasSeveral = answers.length > 1;

  // Answers are keyed by position, so their viewers survive snapshots that add to them. The marker
  // after the first answer is an empty view, and `collapsable={false}` keeps the native view that
  // its ref needs for measuring.
  return (
    <View>
      {answers.map((answer, index) => (
        <Fragment key={index}>
          {hasSeveral && <QuestionHeading index={index} total={answers.length} accentColor={accentColor} />}
          <SolveStepViewer
            answer={answer}
            accentColor={accentColor}
            parentScrollRef={parentScrollRef}
            keywords={keywords}
            onKeywordPress={selectKeyword}
            hasClosingCard={hasClosingCard(answer)}
            onStepsComplete={isStreaming ? onStepsComplete : undefined}
            focusedCard={focusedCardOf(index)}
            onToggle={(card) => toggle(index, card)}
          />
          {hasSeveral && index === 0 && <View ref={onFirstAnswerRef} collapsable={false} />}
          {index < answers.length - 1 && <View style={styles.divider} />}
        </Fragment>
      ))}
      {(showResources ?? !isStreaming) && (
        <Resources
          links={links}
          accentColor={accentColor}
          isSearching={isSearchingLinks}
          parentScrollRef={parentScrollRef}
        />
      )}
      <KeywordSheet
        keyword={keywords?.find(({ term }) => term === selectedTerm)}
        onClose={() => setSelectedTerm(undefined)}
      />
    </View>
  );
}

/**
 * `index` counts from 0, so index 0 of 2 reads 'Question 1 of 2'. Later headings get space above,
 * to stand clear of the divider.
 */
function QuestionHeading({ index, total, accentColor }: { index: number; total: number; accentColor: string }) {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <View style={[styles.question, index > 0 && styles.laterQuestion]}>
      <View style={[styles.bar, { backgroundColor: accentColor }]} />
      <Text role="heading" style={styles.number}>
        {translate('Question {number}', { number: String(index + 1) })}{' '}
        <Text style={styles.total}>{translate('of {total}', { total: String(total) })}</Text>
      </Text>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  question: { flexDirection: 'row', alignItems: 'center', gap: SPACE.sm, marginBottom: SPACE.md },
  laterQuestion: { marginTop: SPACE.xxl },
  bar: { width: 4, height: 18, borderRadius: RADIUS.pill },
  number: { flexShrink: 1, fontSize: FONT_SIZE.lead, fontWeight: '700', color: colors.fg },
  total: { fontSize: FONT_SIZE.label, fontWeight: '500', color: colors.fgMuted },
  divider: { height: StyleSheet.hairlineWidth, marginTop: SPACE.sm, backgroundColor: colors.lineStrong },
}));
