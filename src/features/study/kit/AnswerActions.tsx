import { StyleSheet, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import type { ProgressMethod } from '@/contract/constants';
import { useTranslate } from '@/core/localisation/useTranslate';
import { BarButton } from '@/features/study/kit/BarButton';
import { useDoubleTapCover } from '@/features/study/kit/DoubleTapCover';
import { useOfferedFocus } from '@/features/study/kit/focus';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { timed } from '@/ui/theme/motions';
import { SPACE } from '@/ui/theme/tokens';

const EXPLAIN_PRESS = { scale: 0.97, sink: timed(100), rise: timed(150) };
const NEXT_PRESS = { scale: 0.97, sink: timed(120), rise: timed(120) };

type Props = {
  method: ProgressMethod;
  itemIndex: number;
  showExplainButton: boolean;
  isLoadingExplanation: boolean;
  onExplain: () => void;
  onNext: () => void;
};

/** What a student can do once a question is answered. */
export function AnswerActions({
  method,
  itemIndex,
  showExplainButton,
  isLoadingExplanation,
  onExplain,
  onNext,
}: Props) {
  const translate = useTranslate();
  const nextButton = useOfferedFocus(true);
  useDoubleTapCover();

  return (
    <View style={styles.column} {...withControlAttributes(analyticsContext({ method, item_index: itemIndex }))}>
      {showExplainButton && (
        <BarButton
          ph-label="study_set.answer_actions.explain_button"
          variant="outlined"
          icon={<KestovaIcon name="guide" size={ICON_SIZE.small} />}
          label={translate('Correct Answer Explained')}
          isBusy={isLoadingExplanation}
          feel={EXPLAIN_PRESS}
          onPress={onExplain}
        />
      )}
      <BarButton
        ref={nextButton}
        ph-label="study_set.answer_actions.next_button"
        label={translate('Next')}
        disabled={isLoadingExplanation}
        feel={NEXT_PRESS}
        onPress={onNext}
      />
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: SPACE.sm } });
