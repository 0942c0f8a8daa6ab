import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PullToRefresh } from '@/platform/view/PullToRefresh';
import { Header } from '@/ui/header/Header';
import { textAlignStart } from '@/ui/layout/direction';
import type { ThemeColors } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const COLUMN_WIDTH = 680;

type Refresh = { isRunning: boolean; start: () => void };
type Props = { title: string; refresh?: Refresh; children: ReactNode };

/** A header that leads back, over a scrolling column of cards. */
export function SettingsPage({ title, refresh, children }: Props) {
  const column = useColumnStyle();
  const colors = useThemeColors();

  return (
    <>
      <Header title={title} showBackButton />
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={column}
        refreshControl={refresh && refreshControl(refresh, colors)}
      >
        {children}
      </ScrollView>
    </>
  );
}

export function refreshControl({ isRunning, start }: Refresh, { dark, light }: ThemeColors) {
  return (
    <PullToRefresh enabled refreshing={isRunning} onRefresh={start} indicator={{ color: dark, background: light }} />
  );
}

/** For a scroll view's content: centred on a tablet, and clear of the system's bottom bar. */
export function useColumnStyle(): ViewStyle[] {
  return [layout.column, { paddingBottom: useSafeAreaInsets().bottom + SPACE.xxl }];
}

export function SectionTitle({ children }: { children: string }) {
  return (
    <Text role="heading" aria-level={2} style={useStyles().sectionTitle}>
      {children}
    </Text>
  );
}

const layout = StyleSheet.create({
  column: {
    flexGrow: 1,
    width: '100%',
    maxWidth: COLUMN_WIDTH,
    alignSelf: 'center',
    gap: 10,
    paddingHorizontal: SPACE.lg,
  },
});

const useStyles = themedStyles((colors) => ({
  sectionTitle: {
    marginTop: SPACE.md,
    paddingHorizontal: SPACE.xs,
    fontSize: FONT_SIZE.footnote,
    fontWeight: '600',
    letterSpacing: 0.6,
    textTransform: 'uppercase',
    textAlign: textAlignStart,
    color: colors.fgMuted,
  },
}));
