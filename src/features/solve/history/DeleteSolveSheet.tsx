import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { SolveHistoryRecord } from '@/contract/models/solve';
import { useTranslate } from '@/core/localisation/useTranslate';
import { getItemTitle } from '@/features/solve/history/historyRules';
import { getSubjectTheme } from '@/features/solve/subjects/subjects';
import { Pressable } from '@/ui/controls/Pressable';
import { WindowLayer } from '@/ui/dialogs/WindowLayer';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_CONTENT_WIDTH, RADIUS, SPACE } from '@/ui/theme/tokens';

const RISE = 320;
const OPENING = { duration: 220, easing: Easing.out(Easing.cubic) };
const CLOSING = { duration: 160, easing: Easing.in(Easing.cubic) };

type Props = { record: SolveHistoryRecord; onDelete: () => void; onGone: () => void };

/** Opens when it is mounted, and tells when it has slid away. */
export function DeleteSolveSheet({ record, onDelete, onGone }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const { bottom } = useSafeAreaInsets();
  const [isClosing, setIsClosing] = useState(false);
  const progress = useSharedValue(0);
  const fade = useAnimatedStyle(() => ({ opacity: progress.get() }));
  const rise = useAnimatedStyle(() => ({ transform: [{ translateY: RISE * (1 - progress.get()) }] }));
  const reportGone = useEffectEvent(onGone);
  const title = getItemTitle(record) ?? translate('Question solved');
  const close = () => setIsClosing(true);

  useEffect(() => {
    progress.set(isClosing ? withTiming(0, CLOSING) : withTiming(1, OPENING));
    if (!isClosing) return;
    const timer = setTimeout(() => reportGone(), CLOSING.duration);
    return () => clearTimeout(timer);
  }, [isClosing, progress]);

  function confirm() {
    if (isClosing) return;
    onDelete();
    close();
  }

  return (
    <WindowLayer aria-label={title} transparent statusBarTranslucent navigationBarTranslucent onRequestClose={close}>
      <View style={styles.layer}>
        <Animated.View style={[StyleSheet.absoluteFill, fade]}>
          <Pressable
            ph-label="solve.history_sidebar.delete_sheet_backdrop_button"
            aria-label={translate('Cancel')}
            onPress={close}
            style={styles.backdrop}
          />
        </Animated.View>
        <Animated.View style={[styles.sheet, { paddingBottom: bottom + SPACE.xl }, rise]}>
          <View style={styles.handle} />
          <View style={styles.header}>
            <KestovaIcon name={getSubjectTheme(record.subject).icon} size={ICON_SIZE.inline} />
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
          </View>
          <Pressable
            ph-label="solve.history_sidebar.delete_button"
            onPress={confirm}
            style={({ pressed }) => [styles.option, pressed && styles.pressed]}
          >
            <KestovaIcon name="trash" size={ICON_SIZE.control} />
            <Text style={styles.optionLabel}>{translate('Delete')}</Text>
          </Pressable>
        </Animated.View>
      </View>
    </WindowLayer>
  );
}

const useStyles = themedStyles((colors) => ({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', overflow: 'hidden' },
  backdrop: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.45)', cursor: 'auto' },
  sheet: {
    width: '100%',
    maxWidth: MAX_CONTENT_WIDTH,
    gap: SPACE.md,
    paddingTop: SPACE.sm,
    paddingHorizontal: SPACE.xl,
    borderTopLeftRadius: RADIUS.sheet,
    borderTopRightRadius: RADIUS.sheet,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey1,
    backgroundColor: colors.light,
  },
  handle: { alignSelf: 'center', width: 36, height: 5, borderRadius: RADIUS.pill, backgroundColor: colors.grey1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.sm,
    paddingTop: SPACE.xs,
    paddingBottom: SPACE.md,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.grey1,
  },
  title: { flexShrink: 1, fontSize: FONT_SIZE.label, fontWeight: '500', color: colors.lightGrey },
  option: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.lg,
    backgroundColor: withAlpha(colors.progressRed, 0.12),
  },
  pressed: { opacity: 0.7 },
  optionLabel: { fontSize: FONT_SIZE.control, fontWeight: '600', color: colors.dangerText },
}));
