import { useIsFocused } from '@react-navigation/native';
import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { Entering } from '@/features/onboarding/scene/Entering';
import { SceneContent } from '@/features/onboarding/scene/SceneContent';
import { SceneHeader } from '@/features/onboarding/scene/SceneHeader';
import {
  DISC_SHARE,
  HERO_SHARE,
  sceneLayout,
  titleScale,
  type SceneLayout,
  type SceneSpec,
} from '@/features/onboarding/scene/sceneLayout';
import { SceneMascot } from '@/features/onboarding/scene/SceneMascot';
import { useGliding } from '@/features/onboarding/scene/sceneMotion';
import { useKeyboardRoom } from '@/features/onboarding/scene/useKeyboardRoom';
import { BALANCED_LINES_PROPS } from '@/platform/view/balancedLines';
import { Exiting } from '@/ui/layout/Exiting';
import { ON_FILL, type ThemeColors } from '@/ui/theme/palette';
import { MAX_CONTENT_WIDTH, MAX_TEXT_GROWTH } from '@/ui/theme/tokens';
import { useLightStatusBar } from '@/ui/theme/useLightStatusBar';

type Props = {
  /** With a new key the title, the content and the footer leave and enter again, while panel and mascot move. */
  sceneKey: string;
  scene: SceneSpec;
  title: string;
  subtitle?: string;
  progress?: number;
  onBack?: () => void;
  /** Rides on the keyboard. Where it would reach into the panel, it ends the scrolling content instead. */
  footer?: ReactNode;
  /** A line under the footer, which stays behind the keyboard. */
  footerAccessory?: ReactNode;
  children?: ReactNode;
};

/** The shell of every onboarding screen after the intro: a coloured panel with the mascot, content, and a footer. */
export function OnboardingScene(props: Props) {
  const { sceneKey, scene, title, subtitle, progress, onBack, footer, footerAccessory, children } = props;
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const insets = useSafeAreaInsets();
  const window = useWindowDimensions();
  // A phone's browser takes the keyboard off the window's height, though the page keeps its own.
  const [pageHeight, setPageHeight] = useState(0);
  const [titleBox, setTitleBox] = useState({ y: 0, height: 0 });
  const [dockHeight, setDockHeight] = useState(s(88) + insets.bottom);

  const height = pageHeight || window.height;
  const contentWidth = Math.min(window.width, s(MAX_CONTENT_WIDTH));
  const sideMargin = (window.width - contentWidth) / 2;
  const sidePadding = sideMargin + s(20);
  const titleBottom = titleBox.y + titleBox.height;
  const accessoryRoom = footerAccessory ? s(40) : 0;
  const footerOpenedOffset = insets.bottom - s(12) + accessoryRoom;

  const { panelHeight, zub }: SceneLayout = scene.headerless
    ? { panelHeight: 0 }
    : sceneLayout(scene.zub?.placement, { contentWidth, height, titleBottom, footerHeight: dockHeight }, s);
  const isDocked = !!footer && panelHeight + dockHeight <= height;
  const footerHeight = isDocked ? dockHeight : s(16) + insets.bottom + accessoryRoom;
  // With nothing below it the content runs off the screen's edge, which shows that there is more.
  const contentBottom = isDocked || footerAccessory ? footerHeight : 0;
  const drawnHeight = Math.max(HERO_SHARE * height, panelHeight);
  const discStart = zub && zub.x + ((1 - DISC_SHARE) / 2) * zub.size;
  const titleEnd = discStart && scene.zub?.placement !== 'hero' ? contentWidth - discStart + s(4) : s(24);
  const fit = titleScale(title, s(29) * Math.min(window.fontScale, MAX_TEXT_GROWTH), contentWidth - s(24) - titleEnd);

  const panelColor = useGliding(scene.color.fill);
  const panelBottom = useGliding(panelHeight);
  const contentTop = useGliding((scene.headerless ? insets.top : panelHeight) - s(36));
  const room = useKeyboardRoom({
    contentTop,
    footerTop: height - footerHeight + footerOpenedOffset,
    panelHeight,
    collapsiblePanel: Math.max(0, panelHeight - titleBottom - s(20)),
  });
  const { collapse, rise, openness, height: keyboardHeight } = room;

  const panel = useAnimatedStyle(() => ({
    backgroundColor: panelColor.get(),
    transform: [{ translateY: panelBottom.get() - collapse.get() }],
  }));
  const content = useAnimatedStyle(() => ({
    top: contentTop.get(),
    transform: [{ translateY: -collapse.get() - rise.get() }],
  }));
  const risen = useAnimatedStyle(() => ({ transform: [{ translateY: -rise.get() }] }));
  const dock = useAnimatedStyle(() => ({
    transform: [{ translateY: footerOpenedOffset * openness.get() - keyboardHeight.get() }],
  }));
  const backdrop = useAnimatedStyle(() => ({ opacity: openness.get() }));

  useLightStatusBar(useIsFocused() && !scene.headerless);

  const footerBlock = footer && (
    <View
      onLayout={({ nativeEvent }) => setDockHeight(nativeEvent.layout.height)}
      style={{ paddingTop: s(8), paddingBottom: insets.bottom + s(12) + accessoryRoom }}
    >
      <Entering key={sceneKey} delay={80}>
        {footer}
      </Entering>
    </View>
  );

  // The tree is in reading order; `zIndex` puts the content under the panel.
  return (
    <View style={styles.page} onLayout={({ nativeEvent }) => setPageHeight(nativeEvent.layout.height)}>
      <Animated.View style={[styles.top, risen]}>
        <Animated.View style={[styles.panel, { top: -drawnHeight, height: drawnHeight }, panel]} />
        <SceneMascot
          stand={zub && scene.zub && { ...zub, x: zub.x + sideMargin, pose: scene.zub.pose }}
          titleTop={titleBox.y}
          collapse={collapse}
        />
        <SceneHeader progress={progress} onBack={onBack} sidePadding={sidePadding} />
        <View onLayout={({ nativeEvent }) => setTitleBox(nativeEvent.layout)} style={styles.titleBlock}>
          <Exiting id={sceneKey}>
            {!scene.headerless && (
              <Entering style={{ gap: s(8), marginStart: sideMargin + s(24), marginEnd: sideMargin + titleEnd }}>
                <Text
                  maxFontSizeMultiplier={MAX_TEXT_GROWTH}
                  role="heading"
                  {...BALANCED_LINES_PROPS}
                  style={[styles.title, { fontSize: s(29) * fit, lineHeight: s(34) * fit }]}
                >
                  {title}
                </Text>
                {subtitle && (
                  <Text {...BALANCED_LINES_PROPS} style={styles.subtitle}>
                    {subtitle}
                  </Text>
                )}
              </Entering>
            )}
          </Exiting>
        </View>
      </Animated.View>

      <Animated.View style={[styles.edgeToEdge, { bottom: contentBottom }, content]}>
        <Exiting id={sceneKey} style={StyleSheet.absoluteFill}>
          {(children || !isDocked) && (
            <SceneContent room={room} sidePadding={sidePadding} bottomRoom={footerHeight - contentBottom}>
              {children}
              {isDocked || footerBlock}
            </SceneContent>
          )}
        </Exiting>
      </Animated.View>

      {isDocked && (
        <Animated.View style={[styles.edgeToEdge, styles.dock, { paddingHorizontal: sidePadding }, dock]}>
          <Animated.View style={[styles.backdrop, backdrop]} />
          {footerBlock}
        </Animated.View>
      )}
      {footerAccessory && (
        <Entering
          key={sceneKey}
          delay={80}
          style={[styles.accessory, { bottom: insets.bottom + s(8), start: sidePadding, end: sidePadding }]}
        >
          {footerAccessory}
        </Entering>
      )}
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    page: { flex: 1, overflow: 'hidden', backgroundColor: colors.surfacePage },
    edgeToEdge: { position: 'absolute', start: 0, end: 0 },
    top: { zIndex: 1 },
    panel: { position: 'absolute', start: 0, end: 0, borderBottomLeftRadius: s(36), borderBottomRightRadius: s(36) },
    titleBlock: { marginTop: s(8) },
    title: { fontWeight: '800', color: ON_FILL },
    subtitle: { fontSize: s(16), lineHeight: s(22), color: ON_FILL },
    dock: { bottom: 0, zIndex: 2 },
    backdrop: { position: 'absolute', inset: 0, backgroundColor: colors.surfacePage, pointerEvents: 'none' },
    accessory: { position: 'absolute', zIndex: 2 },
  });
}
