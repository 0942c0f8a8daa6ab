import { useEffect } from 'react';
import { View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { PulsingDot } from '@/features/solve/answer/PulsingDot';
import { SolveLoadingView } from '@/features/solve/answer/SolveLoadingView';
import { SolveResponseView } from '@/features/solve/answer/SolveResponseView';
import { messageStyles } from '@/features/solve/conversation/list/SolveChatMessages';
import type { AreaRef } from '@/features/solve/conversation/list/useFollowNews';
import type { Conversation } from '@/features/solve/conversation/state/conversation';
import { isBusy } from '@/features/solve/conversation/state/conversationState';
import { useConversationState } from '@/features/solve/conversation/state/useConversationState';
import { ErrorBoundary } from '@/ui/errors/ErrorBoundary';
import { FormattedContent } from '@/ui/richText/FormattedContent';
import { preloadTypesetter } from '@/ui/richText/math/formulaQueue';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = { conversation: Conversation; accentColor: string; chatScrollRef: AreaRef };

/** What stands under the messages while an answer is on its way. Only this redraws with the stream. */
export function AnswerInProgress(props: Props) {
  const isShown = useConversationState(props.conversation, (state) => isBusy(state) || state.loadingCard !== 'hidden');
  if (!isShown) return null;

  return (
    <View testID="solve-in-progress" aria-busy style={messageStyles.block}>
      <ErrorBoundary>
        <Progress {...props} />
      </ErrorBoundary>
    </View>
  );
}

function Progress({ conversation, accentColor, chatScrollRef }: Props) {
  const colors = useThemeColors();
  const translate = useTranslate();
  const activity = useConversationState(conversation, (state) => state.activity);
  const loadingCard = useConversationState(conversation, (state) => state.loadingCard);
  useEffect(preloadTypesetter, []);

  if (loadingCard !== 'hidden') {
    return (
      <SolveLoadingView
        accentColor={accentColor}
        exiting={loadingCard === 'exiting'}
        onExitComplete={conversation.handleLoadingCardExit}
      />
    );
  }

  if (activity.kind === 'replying' && activity.text) return <FormattedContent content={activity.text} />;

  if (activity.kind === 'solving' && activity.snapshot) {
    return (
      <SolveResponseView
        isStreaming
        response={activity.snapshot}
        accentColor={accentColor}
        parentScrollRef={chatScrollRef}
        isSearchingLinks={activity.hasReachedLinks && activity.snapshot.links.length === 0}
        showFinalAnswer={activity.hasReachedLinks}
        showResources={activity.showResources}
        onStepFocusChange={conversation.handleStepFocusChange}
        onStepNavChange={conversation.handleStepNavChange}
        onStepsComplete={conversation.handleStepsComplete}
      />
    );
  }

  return (
    <View role="img" aria-label={translate('Thinking…')}>
      <PulsingDot color={colors.dark} />
    </View>
  );
}
