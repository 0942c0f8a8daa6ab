import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TEXT_SIZE_CONTROLS_CLEARANCE, TextSizeControls } from '@/features/study/reading/TextSizeControls';
import type { useAdjustableTextSize } from '@/features/study/reading/useAdjustableTextSize';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_PAGE_WIDTH, SPACE } from '@/ui/theme/tokens';

export const readingStyles = StyleSheet.create({
  fill: { flex: 1 },
  page: {
    width: '100%',
    maxWidth: MAX_PAGE_WIDTH,
    alignSelf: 'center',
    padding: SPACE.xl,
    paddingBottom: TEXT_SIZE_CONTROLS_CLEARANCE,
  },
});

export function ReadingSizeControls({ size }: { size: ReturnType<typeof useAdjustableTextSize> }) {
  return (
    <TextSizeControls
      onIncrease={size.increaseTextSize}
      onDecrease={size.decreaseTextSize}
      canIncrease={size.canIncreaseTextSize}
      canDecrease={size.canDecreaseTextSize}
    />
  );
}

type NoticeProps = { figure?: ReactNode; text?: string; role?: 'status' | 'alert'; children?: ReactNode };

/** Stands in the middle of the place of a text that isn't there, or not yet. */
export function ReadingNotice({ figure, text, role = 'status', children }: NoticeProps) {
  const styles = useStyles();
  return (
    <View style={styles.area}>
      {figure}
      {!!text && (
        <Text role={role} style={styles.text}>
          {text}
        </Text>
      )}
      {children}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: SPACE.lg, padding: SPACE.xxxl },
  text: { fontSize: FONT_SIZE.control, lineHeight: 23, textAlign: 'center', color: colors.fgMuted },
}));
