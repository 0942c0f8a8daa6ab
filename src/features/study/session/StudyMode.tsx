import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { LayoutAnimationConfig } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useRegisterActiveChatContextItem } from '@/features/study/chatContext/StudySetChatProvider';
import { DoubleTapCover } from '@/features/study/kit/DoubleTapCover';
import { StudySessionPhase } from '@/features/study/kit/StudySessionPhase';
import { EmptyState } from '@/features/study/session/EmptyState';
import type { StudyModeProps } from '@/features/study/session/studyModeProps';
import { STUDY_MODES } from '@/features/study/session/studyModes';
import { useResetProgress } from '@/features/study/session/useResetProgress';
import type { StudySession } from '@/features/study/session/useStudySession';
import { ProgressSummary } from '@/features/study/summary/ProgressSummary';
import { useRetryOnReturn } from '@/service/useRetryOnReturn';
import { IconButton } from '@/ui/controls/IconButton';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { Notice } from '@/ui/feedback/Notice';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { Header } from '@/ui/header/Header';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { SPACE } from '@/ui/theme/tokens';

type SessionProps = { session: StudySession };
type Props = SessionProps & Pick<StudyModeProps, 'navigation'> & { skeleton: ReactNode; children: ReactNode };

/** All that an answer mode shows around its items. `children` draw the item on screen while the round runs. */
export function StudyMode({ session, navigation, skeleton, children }: Props) {
  const styles = useStyles();
  const { method, studySet: studySetData, phase, embedded, selectedTopics } = session;
  const { editorRoute } = STUDY_MODES[method];

  return (
    <DoubleTapCover testID={`study.${method}`} style={styles.screen}>
      {embedded ? (
        <ChatContext session={session} />
      ) : (
        <ModeHeader session={session} onEdit={() => navigation.navigate(editorRoute, { studySetData })} />
      )}
      {/* The phases fade into each other, but not when the whole mode is taken down. */}
      <LayoutAnimationConfig skipExiting>
        <View aria-busy={phase === 'loading'} style={styles.body}>
          {phase === 'loading' && skeleton}
          {phase === 'failed' && <LoadFailure session={session} />}
          {phase === 'empty' && (
            <EmptyState
              method={method}
              selectedTopics={selectedTopics}
              onAdd={() => navigation.navigate(editorRoute, { studySetData, shouldOpenAddModal: true })}
            />
          )}
          {phase === 'session' && <StudySessionPhase key="session">{children}</StudySessionPhase>}
          {phase === 'summary' && (
            <StudySessionPhase key="summary">
              <Summary session={session} />
            </StudySessionPhase>
          )}
        </View>
      </LayoutAnimationConfig>
    </DoubleTapCover>
  );
}

/** Only the study set's screen has a chat to tell. */
function ChatContext({ session: { method, phase, item, isActiveTab } }: SessionProps) {
  const type = STUDY_MODES[method].chatContextType;
  // After a round its last item is no longer on screen.
  useRegisterActiveChatContextItem(item && phase === 'session' ? { type, id: item._id } : null, isActiveTab);
  return null;
}

function ModeHeader({ session, onEdit }: SessionProps & { onEdit: () => void }) {
  const translate = useTranslate();
  const { analyticsArea, hasEditPen } = STUDY_MODES[session.method];

  const pen = (
    <IconButton
      ph-label={`${analyticsArea}.header.edit_button`}
      aria-label={translate('Edit')}
      onPress={() => {
        void impactAsync(ImpactFeedbackStyle.Light);
        onEdit();
      }}
    >
      <KestovaIcon name="pen-edit" size={ICON_SIZE.control} />
    </IconButton>
  );
  return <Header title={session.studySet.name} showBackButton rightComponent={hasEditPen ? pen : undefined} />;
}

function LoadFailure({ session }: SessionProps) {
  const translate = useTranslate();
  const { text, offersRetry } = STUDY_MODES[session.method].loadFailure;
  useRetryOnReturn(!offersRetry, () => void session.refetch());

  if (offersRetry) return <NetworkErrorView message={translate(text)} onRetry={() => void session.refetch(true)} />;
  return <Notice icon="error" text={translate(text)} role="alert" />;
}

function Summary({ session }: SessionProps) {
  const styles = useStyles();
  const askToReset = useResetProgress(session);

  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.summary}>
      <ProgressSummary
        studySetId={session.studySet._id}
        method={session.method}
        answers={session.roundAnswers}
        items={session.items}
        onContinue={() => session.continueLearning()}
        onResetProgress={askToReset}
      />
    </ScrollView>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.background },
  body: { flex: 1, overflow: 'hidden' },
  summary: { flexGrow: 1, justifyContent: 'center', paddingVertical: SPACE.xxxl },
}));
