import { Text } from 'react-native';
import type { StudySet } from '@/contract/models/studySet';
import { msg, type MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { trackStudyEvent } from '@/features/library/model/studyEvents';
import type { ShownStudyMethod } from '@/features/library/model/studyMethods';
import { useGenerationViewedEvent, useTrackOnce } from '@/features/library/model/useStudySetEvents';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Pressable } from '@/ui/controls/Pressable';
import { Notice } from '@/ui/feedback/Notice';
import type { ZubPoseName } from '@/ui/mascot/poses';
import { ZubPose } from '@/ui/mascot/ZubPose';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';

const MASCOT_SIZE = 150;

const STUDY_METHOD_COPY = {
  flashcards: {
    writingTitle: msg("We're writing your flashcards"),
    failedTitle: msg("We couldn't finish your flashcards"),
  },
  quiz: { writingTitle: msg("We're writing your quiz"), failedTitle: msg("We couldn't finish your quiz") },
  fillInTheBlank: {
    writingTitle: msg("We're writing your fill in the blanks"),
    failedTitle: msg("We couldn't finish your fill in the blanks"),
  },
  writtenTests: {
    writingTitle: msg("We're writing your written test"),
    failedTitle: msg("We couldn't finish your written test"),
  },
  personalTutor: {
    writingTitle: msg("We're writing your tutor lesson"),
    failedTitle: msg("We couldn't finish your tutor lesson"),
  },
  notes: { writingTitle: msg("We're writing your notes"), failedTitle: msg("We couldn't finish your notes") },
  podcast: { writingTitle: msg("We're recording your podcast"), failedTitle: msg("We couldn't finish your podcast") },
} satisfies Record<ShownStudyMethod, object>;

const WORKING_POSES: Partial<Record<ShownStudyMethod, ZubPoseName>> = {
  podcast: 'headphones',
  personalTutor: 'lightbulb',
};

export function MethodGeneratingState({ studySet, method }: { studySet: StudySet; method: ShownStudyMethod }) {
  const translate = useTranslate();
  useGenerationViewedEvent(studySet, method, 'method');

  return (
    <Notice
      figure={<ZubPose pose={WORKING_POSES[method] ?? 'write'} size={MASCOT_SIZE} />}
      title={translate(STUDY_METHOD_COPY[method].writingTitle)}
      text={translate("Usually under a minute. This page opens by itself when it's done.")}
      role="status"
    />
  );
}

type FailedProps = {
  studySetId: string;
  regenerationCount: number;
  method: ShownStudyMethod;
  /** The material has nothing for it. */
  isUnfit: boolean;
  hasOtherReadyMethods: boolean;
  /** Never rejects. Missing where another try is no use. */
  onRetry?: () => Promise<void>;
  onChooseAnotherMethod?: () => void;
};

function failedText(isUnfit: boolean, hasOtherReadyMethods: boolean): MessageKey {
  if (isUnfit) return 'Try using a different file or input.';
  return hasOtherReadyMethods
    ? 'Your other study methods are fine. This one just needs another go.'
    : 'This one just needs another go.';
}

export function MethodFailedState(props: FailedProps) {
  const { studySetId, regenerationCount, method, isUnfit, hasOtherReadyMethods, onRetry, onChooseAnotherMethod } =
    props;
  const styles = useStyles();
  const translate = useTranslate();

  useTrackOnce(`${studySetId}:${method}`, () =>
    trackStudyEvent('generation_failed', studySetId, {
      stage: 'method',
      method,
      error_code: 'UNKNOWN',
      regeneration_count: regenerationCount,
    }),
  );

  const retry = useOneAtATime(async () => {
    trackStudyEvent('generation_retry_clicked', studySetId, { stage: 'method', method, surface: 'method' });
    await onRetry?.();
  });

  return (
    <Notice
      figure={<ZubPose pose="sad" size={MASCOT_SIZE} />}
      title={translate(STUDY_METHOD_COPY[method].failedTitle)}
      text={translate(failedText(isUnfit, hasOtherReadyMethods))}
      role="alert"
    >
      {onRetry && (
        <BevelButton
          ph-label="study_set.method_failed.retry_button"
          label={translate('Try again')}
          icon={retry.isRunning ? undefined : 'regenerate-loop'}
          disabled={retry.isRunning}
          onPress={() => void retry.start()}
        />
      )}
      {onChooseAnotherMethod && (
        <Pressable
          ph-label="study_set.method_failed.choose_another_method_button"
          hitSlop={8}
          onPress={() => onChooseAnotherMethod()}
          style={styles.link}
        >
          <Text style={styles.linkText}>{translate('Choose another method')}</Text>
        </Pressable>
      )}
    </Notice>
  );
}

const useStyles = themedStyles((colors) => ({
  link: { minHeight: MIN_TOUCH_SIZE, alignSelf: 'center', justifyContent: 'center', paddingHorizontal: SPACE.md },
  linkText: { fontSize: FONT_SIZE.body, fontWeight: '600', textAlign: 'center', color: colors.fgMuted },
}));
