import { useEffect, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { SolveChatTab } from '@/features/solve/conversation/SolveChatTab';
import { useConversationState } from '@/features/solve/conversation/state/useConversationState';
import { SolveHistorySidebar } from '@/features/solve/history/SolveHistorySidebar';
import { CameraPermissionView } from '@/features/solve/home/CameraPermissionView';
import { CameraSide } from '@/features/solve/home/CameraSide';
import { isEditorOnScreen } from '@/features/solve/home/homeState';
import { SolveAudioSession } from '@/features/solve/home/SolveAudioSession';
import { SolveHeader } from '@/features/solve/home/SolveHeader';
import { useCameraPermission } from '@/features/solve/home/useCameraPermission';
import { useSolveHome } from '@/features/solve/home/useSolveHome';
import { inertProps } from '@/platform/input/inert';
import { CLIPPED } from '@/platform/view/clipped';
import { ErrorBoundary } from '@/ui/errors/ErrorBoundary';
import { Spinner } from '@/ui/feedback/Spinner';
import { useIsScreenFocused } from '@/ui/focus/useIsScreenFocused';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { directionSign } from '@/ui/layout/direction';
import { useSidePanelMotion } from '@/ui/panels/useSidePanelMotion';
import { RootPortal } from '@/ui/portal/RootPortal';
import { tensionSpring } from '@/ui/theme/springs';
import { themedStyles } from '@/ui/theme/themedStyles';
import { useThemeColors } from '@/ui/theme/useTheme';

const SLIDE_SPRING = { ...tensionSpring({ tension: 68, friction: 12 }), overshootClamping: true };

/** The second tab: the camera and the conversation side by side, with the history in a drawer. */
export function SolveHomeScreen() {
  const isFocused = useIsScreenFocused();
  const { status, enable, openSettings } = useCameraPermission(isFocused);

  if (status === 'unknown') return null;
  if (status === 'withheld') return <CameraPermissionView onEnable={enable} onOpenSettings={openSettings} />;
  return <Panes isFocused={isFocused} />;
}

function Panes({ isFocused }: { isFocused: boolean }) {
  const styles = useStyles();
  const { width } = useWindowDimensions();
  const home = useSolveHome();
  const { state, conversation } = home;
  const { mode } = state;
  const isEditing = isEditorOnScreen(state);
  const isOpening = useConversationState(conversation, ({ openingId }) => openingId !== null);

  const drawer = useSidePanelMotion({
    onOpened: () => void impactAsync(ImpactFeedbackStyle.Light),
    edgeSwipeEnabled: !isEditing,
  });
  const { shift } = drawer;
  const pushedAside = useAnimatedStyle(() => ({ transform: [{ translateX: shift.get() * directionSign }] }));

  const slide = useSharedValue(0);
  useEffect(() => slide.set(withSpring(mode === 'chat' ? 1 : 0, SLIDE_SPRING)), [mode, slide]);
  const sliding = useAnimatedStyle(() => ({ transform: [{ translateX: -slide.get() * width * directionSign }] }));

  return (
    <>
      <GestureDetector gesture={drawer.gestures.edgeSwipe} touchAction="pan-y">
        <View style={styles.screen}>
          <Animated.View style={[styles.content, pushedAside]}>
            <Animated.View style={[styles.panes, sliding]}>
              <Pane isShown={mode === 'camera'}>
                <CameraSide home={home} isFocused={isFocused} />
              </Pane>
              <Pane isShown={mode === 'chat'}>
                <ErrorBoundary>
                  <SolveChatTab
                    conversation={conversation}
                    selectedSubject={state.subject}
                    onSubjectSelect={home.selectSubject}
                    isActive={isFocused && mode === 'chat'}
                  />
                </ErrorBoundary>
                {isOpening && <OpeningScrim />}
              </Pane>
            </Animated.View>

            {!isEditing && (
              <SolveHeader
                mode={mode}
                slide={slide}
                conversation={conversation}
                drawer={drawer}
                onSwitch={home.switchMode}
                onNewChat={home.newChat}
              />
            )}
          </Animated.View>
        </View>
      </GestureDetector>

      <RootPortal id="solve-history-sidebar">
        <SolveHistorySidebar
          motion={drawer}
          selectedSolveId={home.selectedSolveId}
          newSolveItem={state.newSolveItem}
          onHistoryItemSelect={home.openSolve}
          onHistoryItemDeleted={home.forgetSolve}
        />
      </RootPortal>
      <SolveAudioSession isFocused={isFocused} />
    </>
  );
}

/** The pane that has slid away is out of reach of the keyboard and of screen readers too. */
function Pane({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const styles = useStyles();
  return (
    <View {...inertProps(!isShown)} aria-hidden={!isShown} style={styles.pane}>
      {children}
    </View>
  );
}

function OpeningScrim() {
  const styles = useStyles();
  const translate = useTranslate();
  const { lightGrey } = useThemeColors();
  return (
    <View role="progressbar" aria-label={translate('Solve history')} style={[StyleSheet.absoluteFill, styles.scrim]}>
      <Spinner size={28} color={lightGrey} />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { ...CLIPPED, flex: 1, backgroundColor: colors.background },
  content: { ...CLIPPED, flex: 1 },
  panes: { flex: 1, width: '200%', flexDirection: 'row' },
  pane: { width: '50%' },
  scrim: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.15)' },
}));
