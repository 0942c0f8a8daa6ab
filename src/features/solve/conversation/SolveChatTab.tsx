import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomControls } from '@/features/solve/conversation/controls/BottomControls';
import { SubjectStrip } from '@/features/solve/conversation/controls/SubjectStrip';
import { MessageArea } from '@/features/solve/conversation/list/MessageArea';
import type { Conversation } from '@/features/solve/conversation/state/conversation';
import { isEmpty } from '@/features/solve/conversation/state/conversationState';
import { useConversationState } from '@/features/solve/conversation/state/useConversationState';
import { StepBackdrop } from '@/features/solve/conversation/StepBackdrop';
import { PracticeQuizSheet } from '@/features/solve/quiz/PracticeQuizSheet';
import type { Subject } from '@/features/solve/subjects/subjects';
import { Picture } from '@/platform/media/Picture';
import { themedStyles } from '@/ui/theme/themedStyles';
import { useIsDark } from '@/ui/theme/useTheme';
import darkLogo from '@assets/kestova-branding/kestova-gray-dark.png';
import lightLogo from '@assets/kestova-branding/kestova-gray-light.png';

type Props = {
  conversation: Conversation;
  selectedSubject: Subject;
  onSubjectSelect: (subject: Subject) => void;
  /** The pane is in sight. Practice questions that arrive while it isn't wait for its return. */
  isActive: boolean;
};

/** The conversation pane. Each conversation gets its views anew, at the top and with nothing left of the last one. */
export function SolveChatTab(props: Props) {
  const key = useConversationState(props.conversation, (state) => state.key);
  return <Pane key={key} {...props} isFirst={key === 0} />;
}

function Pane({ conversation, selectedSubject, onSubjectSelect, isActive, isFirst }: Props & { isFirst: boolean }) {
  const styles = useStyles();
  const isDark = useIsDark();
  const isBlank = useConversationState(conversation, isEmpty);
  const subject = useConversationState(conversation, (state) => state.subject) ?? selectedSubject;
  const quiz = useConversationState(conversation, (state) => state.quiz);
  const [isNearEnd, setIsNearEnd] = useState(true);

  return (
    <View style={styles.pane}>
      <StepBackdrop conversation={conversation} />
      {isBlank && (
        <View aria-hidden style={[StyleSheet.absoluteFill, styles.watermark]}>
          <Picture source={isDark ? darkLogo : lightLogo} style={styles.logo} />
        </View>
      )}

      <MessageArea conversation={conversation} subject={subject} onNearEndChange={setIsNearEnd} />

      <BottomControls
        conversation={conversation}
        subject={subject}
        selectedSubject={selectedSubject}
        isNearEnd={isNearEnd}
      >
        {isBlank && (
          <SubjectStrip
            selectedSubject={selectedSubject}
            onSubjectSelect={onSubjectSelect}
            isActive={isActive}
            fadesIn={isFirst}
          />
        )}
      </BottomControls>

      <PracticeQuizSheet
        visible={quiz.status === 'open' && isActive}
        questions={quiz.questions}
        onClose={conversation.closeQuiz}
      />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  pane: { flex: 1, backgroundColor: colors.background },
  watermark: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  logo: { width: 120, height: 120 },
}));
