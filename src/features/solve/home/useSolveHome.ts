import type { BottomTabNavigationProp } from '@react-navigation/bottom-tabs';
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useLayoutEffect, useReducer, useState } from 'react';
import type { SolveHistoryRecord } from '@/contract/models/solve';
import type { MainTabParams } from '@/core/navigation/routes';
import { unsentText } from '@/core/unsentTexts';
import { createConversation } from '@/features/solve/conversation/state/conversation';
import { useConversationState } from '@/features/solve/conversation/state/useConversationState';
import {
  FIRST_HOME_STATE,
  isEditorOnScreen,
  reduceHome,
  toHistoryRecord,
  type Mode,
} from '@/features/solve/home/homeState';
import type { ConfirmedSolveImage } from '@/features/solve/model';
import type { Subject } from '@/features/solve/subjects/subjects';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

const TAB_SETTLE_MS = 100;

export type SolveHome = ReturnType<typeof useSolveHome>;

/** The screen's state, its conversation, and what its header, panes and drawer do to both. */
export function useSolveHome() {
  const [state, dispatch] = useReducer(reduceHome, FIRST_HOME_STATE);
  const [conversation] = useState(() =>
    createConversation(
      (finished) => dispatch({ type: 'solved', record: toHistoryRecord(finished) }),
      unsentText<string>('solve'),
    ),
  );
  useEffect(() => conversation.stop, [conversation]);
  const selectedSolveId = useConversationState(conversation, ({ openingId, solveId }) => openingId ?? solveId);

  function startNewConversation(by: 'tab' | 'button') {
    void impactAsync(ImpactFeedbackStyle.Light);
    conversation.resetChat();
    dispatch({ type: 'cleared', by });
  }

  useTabBar(isEditorOnScreen(state), () => {
    if (state.mode === 'chat') startNewConversation('tab');
  });

  return {
    state,
    conversation,
    selectedSolveId,
    newChat: () => startNewConversation('button'),
    selectSubject: (subject: Subject) => dispatch({ type: 'subjectChosen', subject }),
    setCropMode: (isCropping: boolean) => dispatch({ type: 'cropChanged', isCropping }),

    switchMode: (mode: Mode) => {
      if (mode === state.mode) return;
      void impactAsync(ImpactFeedbackStyle.Light);
      dismissKeyboard();
      dispatch({ type: 'modeChosen', mode });
    },
    solvePhotos: (images: ConfirmedSolveImage[]) => {
      conversation.solvePhotos(images, state.subject);
      dispatch({ type: 'photosConfirmed' });
    },
    openSolve: (record: SolveHistoryRecord) => {
      void conversation.open(record);
      dispatch({ type: 'historyOpened' });
    },
    forgetSolve: (solveId: string) => {
      if (solveId !== selectedSolveId) return;
      conversation.resetChat();
      dispatch({ type: 'cleared', by: 'deletion' });
    },
  };
}

/** Hides the tab bar when asked, and reports a press on this tab other than the one that led here. */
function useTabBar(isHidden: boolean, onPressAgain: () => void) {
  const navigation = useNavigation<BottomTabNavigationProp<MainTabParams>>();
  const isFocused = useIsFocused();
  const pressAgain = useEffectEvent(onPressAgain);

  useLayoutEffect(() => {
    navigation.setOptions({ tabBarStyle: isHidden ? { display: 'none' } : undefined });
  }, [navigation, isHidden]);

  useEffect(() => {
    if (!isFocused) return;
    const settlesAt = Date.now() + TAB_SETTLE_MS;
    return navigation.addListener('tabPress', () => {
      if (Date.now() >= settlesAt) pressAgain();
    });
  }, [navigation, isFocused]);
}
