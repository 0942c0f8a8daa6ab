import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { Mode } from '@/features/solve/home/homeState';
import { currentChoiceProps } from '@/platform/view/currentChoice';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { directionSign } from '@/ui/layout/direction';
import { withAlpha } from '@/ui/theme/color';
import { ON_FILL } from '@/ui/theme/palette';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const ON_DARK = {
  track: withAlpha(ON_FILL, 0.12),
  highlight: withAlpha(ON_FILL, 0.35),
  label: withAlpha(ON_FILL, 0.7),
};
const INSET = 3;

export function ModeSwitch({ mode, onSwitch }: { mode: Mode; onSwitch: (mode: Mode) => void }) {
  const colors = useThemeColors();
  const translate = useTranslate();
  const isOnDark = mode === 'camera' || colors.isDark;
  const tones = isOnDark ? ON_DARK : { track: colors.grey1, highlight: colors.grey2, label: colors.grey3 };

  return (
    <View style={[styles.track, { backgroundColor: tones.track }]}>
      <Segment
        label="solve.header.camera_tab"
        name={translate('Camera')}
        isCurrent={mode === 'camera'}
        tones={tones}
        onPress={() => onSwitch('camera')}
      >
        <KestovaIcon name="take-photo" size={ICON_SIZE.small} />
      </Segment>
      <Segment
        label="solve.header.chat_tab"
        name={translate('Type')}
        isCurrent={mode === 'chat'}
        tones={tones}
        onPress={() => onSwitch('chat')}
      >
        <KestovaIcon name={isOnDark ? 'keyboard-keys-silver' : 'keyboard-keys-graphite'} size={ICON_SIZE.small} />
      </Segment>
    </View>
  );
}

type SegmentProps = {
  label: string;
  name: string;
  isCurrent: boolean;
  tones: typeof ON_DARK;
  onPress: () => void;
  /** The icon. */
  children: ReactNode;
};

function Segment({ label, name, isCurrent, tones, onPress, children }: SegmentProps) {
  return (
    <Pressable
      ph-label={label}
      aria-label={name}
      {...currentChoiceProps(isCurrent)}
      onPress={onPress}
      style={styles.segment}
    >
      <View style={[styles.face, isCurrent && { backgroundColor: tones.highlight }]}>
        <View style={!isCurrent && styles.faint}>{children}</View>
        {!isCurrent && <SegmentName name={name} color={tones.label} />}
      </View>
    </Pressable>
  );
}

function SegmentName({ name, color }: { name: string; color: string }) {
  const presence = useSharedValue(0);
  useEffect(() => presence.set(withTiming(1, { duration: 250 })), [presence]);
  const entrance = useAnimatedStyle(() => ({
    opacity: presence.get(),
    transform: [{ translateX: (presence.get() - 1) * 20 * directionSign }],
  }));

  return (
    <Animated.Text numberOfLines={1} style={[styles.name, { color }, entrance]}>
      {name}
    </Animated.Text>
  );
}

const styles = StyleSheet.create({
  track: { flexDirection: 'row', borderRadius: RADIUS.pill },
  segment: { height: MIN_TOUCH_SIZE, padding: INSET, borderRadius: RADIUS.pill },
  face: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: SPACE.md + SPACE.xxs,
    borderRadius: RADIUS.pill,
  },
  faint: { opacity: 0.45 },
  name: { fontSize: FONT_SIZE.footnote, fontWeight: '600' },
});
