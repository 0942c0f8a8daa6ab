import { useEffect, useEffectEvent, useImperativeHandle, useState, type Ref } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withSpring, withTiming } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { CreateMenuProps } from '@/features/creation/menu/CreateMenu';
import { CLOSE_MS, EASE_OUT, OPEN_DELAY_MS, OPEN_MS, SPRING } from '@/features/creation/menu/menuMotion';
import type { StudySetInputMethod } from '@/features/creation/StudySetCreationProvider';
import { GlassView } from '@/platform/view/glass';
import { PressInButton } from '@/ui/controls/PressInButton';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';
import { lazyCode } from '@/ui/loading/lazyCode';
import { withAlpha } from '@/ui/theme/color';
import { ON_FILL } from '@/ui/theme/palette';
import { RADIUS } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';
import { useToast } from '@/ui/toasts/useToast';

const SHADOW_OPACITY = 0.3;

const useMenuCode = lazyCode(async () => (await import('@/features/creation/menu/CreateMenu')).CreateMenu);

export type CreateButtonHandle = {
  toggleMenu: () => void;
  /** Closes at once, without animation. */
  forceClose: () => void;
};

type Props = {
  onPress: (method: StudySetInputMethod) => void;
  disabledOptions?: StudySetInputMethod[];
  /** Told true when the menu opens, and false once it has closed. */
  onMenuToggle?: (isOpen: boolean) => void;
  analyticsId?: string;
  ref?: Ref<CreateButtonHandle>;
};

/** The round button in the home's bottom corner, which opens the ways to start a study set. */
export function CreateButton({
  onPress,
  disabledOptions,
  onMenuToggle,
  analyticsId = 'library.create_menu',
  ref,
}: Props) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const { createButtonSize: size, createButtonBottom, floatingButtonEdgeOffset, createIconSize } = usePillMetrics();
  const [phase, setPhase] = useState<'closed' | 'open' | 'closing'>('closed');
  const motion = useButtonMotion();

  function open() {
    void impactAsync(ImpactFeedbackStyle.Light);
    motion.leave();
    setPhase('open');
    onMenuToggle?.(true);
  }

  function closeMenu() {
    motion.comeBack();
    setPhase('closing');
  }

  function removeMenu() {
    setPhase('closed');
    onMenuToggle?.(false);
  }

  function forceClose() {
    motion.reset();
    removeMenu();
  }

  function handleOptionSelect(method: StudySetInputMethod) {
    if (phase !== 'open') return;
    void impactAsync(ImpactFeedbackStyle.Medium);
    closeMenu();
    onPress(method);
  }

  const toggleMenu = phase === 'closed' ? open : closeMenu;
  useImperativeHandle(ref, () => ({ toggleMenu, forceClose }));

  const finishClosing = useEffectEvent(removeMenu);
  useEffect(() => {
    if (phase !== 'closing') return;
    const timer = setTimeout(() => finishClosing(), CLOSE_MS);
    return () => clearTimeout(timer);
  }, [phase]);

  const place = { width: size, height: size, bottom: createButtonBottom, end: floatingButtonEdgeOffset };
  const icon = <KestovaIcon name="add" size={createIconSize} tone="on-color" color={ON_FILL} />;

  return (
    <>
      <Animated.View style={[styles.button, place, motion.button]}>
        <Animated.View style={[styles.disc, { boxShadow: `0 6px 14px ${colors.primary}` }, motion.shadow]} />
        <PressInButton
          ph-label={`${analyticsId}.open_button`}
          aria-label={translate('Create Study Set')}
          aria-expanded={phase !== 'closed'}
          hitSlop={10}
          onPress={toggleMenu}
          style={[styles.disc, !GlassView && { backgroundColor: withAlpha(colors.primary, 0.88) }]}
        >
          {GlassView ? (
            <GlassView isInteractive tintColor={colors.primary} style={styles.disc}>
              {icon}
            </GlassView>
          ) : (
            icon
          )}
        </PressInButton>
      </Animated.View>

      {phase !== 'closed' && (
        <LazyMenu
          isClosing={phase === 'closing'}
          disabledOptions={disabledOptions}
          analyticsId={analyticsId}
          onSelect={handleOptionSelect}
          onDismiss={closeMenu}
        />
      )}
    </>
  );
}

function LazyMenu(props: CreateMenuProps) {
  const menu = useMenuCode();
  const translate = useTranslate();
  const { showToast } = useToast();

  const giveUp = useEffectEvent(() => {
    showToast({ type: 'error', title: translate('Something went wrong. Please try again.') });
    props.onDismiss();
  });
  useEffect(() => {
    if (menu.status === 'failed') giveUp();
  }, [menu.status]);

  return menu.status === 'ready' ? <menu.code {...props} /> : null;
}

function useButtonMotion() {
  const scale = useSharedValue(1);
  const opacity = useSharedValue(1);
  const shadowOpacity = useSharedValue(SHADOW_OPACITY);

  return {
    button: useAnimatedStyle(() => ({ opacity: opacity.get(), transform: [{ scale: scale.get() }] })),
    shadow: useAnimatedStyle(() => ({ opacity: shadowOpacity.get() })),
    leave() {
      scale.set(withSpring(0.92, SPRING));
      opacity.set(withTiming(0, { duration: 150, easing: EASE_OUT }));
      shadowOpacity.set(withDelay(OPEN_DELAY_MS, withTiming(0, { duration: OPEN_MS })));
    },
    comeBack() {
      scale.set(withSpring(1, SPRING));
      opacity.set(withTiming(1, { duration: 200, easing: EASE_OUT }));
      shadowOpacity.set(withTiming(SHADOW_OPACITY, { duration: CLOSE_MS }));
    },
    reset() {
      scale.set(1);
      opacity.set(1);
      shadowOpacity.set(SHADOW_OPACITY);
    },
  };
}

const styles = StyleSheet.create({
  button: { position: 'absolute' },
  disc: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.pill },
});
