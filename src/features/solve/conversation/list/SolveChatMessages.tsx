import { StyleSheet, View } from 'react-native';
import { SolveResponseView } from '@/features/solve/answer/SolveResponseView';
import { COLUMN_MARGIN } from '@/features/solve/conversation/layout';
import { ErrorCard } from '@/features/solve/conversation/list/ErrorCard';
import type { AreaRef } from '@/features/solve/conversation/list/useFollowNews';
import { UserMessage } from '@/features/solve/conversation/list/UserMessage';
import type { Conversation } from '@/features/solve/conversation/state/conversation';
import { questionToRetry } from '@/features/solve/conversation/state/messages';
import { useConversationState } from '@/features/solve/conversation/state/useConversationState';
import type { SolveChatMessage } from '@/features/solve/model';
import { getSubjectTheme } from '@/features/solve/subjects/subjects';
import { ErrorBoundary } from '@/ui/errors/ErrorBoundary';
import { FormattedContent } from '@/ui/richText/FormattedContent';
import { SPACE } from '@/ui/theme/tokens';

type Shared = { conversation: Conversation; subject: string; chatScrollRef: AreaRef };

export function SolveChatMessages({ onPreviewImage, ...shared }: Shared & { onPreviewImage: (uri: string) => void }) {
  const messages = useConversationState(shared.conversation, (state) => state.messages);
  // An answer that comes at once still waits for the loading card to leave.
  const isAnswerHeldBack = useConversationState(shared.conversation, (state) => state.loadingCard !== 'hidden');
  const shown = isAnswerHeldBack ? messages.filter(({ role }) => role === 'user') : messages;

  return shown.map((message) => (
    <View key={message.id} testID="solve-message" style={messageStyles.block}>
      {message.role === 'user' ? (
        <UserMessage message={message} subject={shared.subject} onPreviewImage={onPreviewImage} />
      ) : (
        <ErrorBoundary>
          <AssistantMessage {...shared} message={message} canRetry={!!questionToRetry(messages, message.id)} />
        </ErrorBoundary>
      )}
    </View>
  ));
}

type AssistantProps = Shared & { message: SolveChatMessage; canRetry: boolean };

function AssistantMessage({ conversation, subject, chatScrollRef, message, canRetry }: AssistantProps) {
  const { id, content, structuredResponse, isError } = message;
  if (isError) return <ErrorCard text={content} onRetry={canRetry ? () => conversation.retry(id) : undefined} />;
  if (!structuredResponse) return <FormattedContent content={content} />;

  return (
    <SolveResponseView
      response={structuredResponse}
      accentColor={getSubjectTheme(subject).color}
      parentScrollRef={chatScrollRef}
      onStepFocusChange={conversation.handleStepFocusChange}
      onStepNavChange={conversation.handleStepNavChange}
    />
  );
}

export const messageStyles = StyleSheet.create({
  block: { marginBottom: SPACE.lg, paddingHorizontal: COLUMN_MARGIN },
});
