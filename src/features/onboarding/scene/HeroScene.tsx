import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { Entering } from '@/features/onboarding/scene/Entering';
import type { ZubPoseName } from '@/ui/mascot/poses';
import { ZubPose } from '@/ui/mascot/ZubPose';
import { ON_FILL } from '@/ui/theme/palette';
import { MAX_CONTENT_WIDTH } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const SPOTLIGHT = '#FFF1E2';

/** Where the mascot stands and the panel ends, unless a long title pushes them further down. */
function heroLayout(windowHeight: number, s: SizeFunction) {
  if (windowHeight < 720) return { size: s(120), top: 0, below: s(16), panelHeight: 0.38 * windowHeight };
  const panelHeight = 0.58 * windowHeight;
  return { size: s(160), top: 0.64 * panelHeight - s(160) / 2, below: s(12), panelHeight };
}

type Props = { color: string; pose: ZubPoseName; title: string; subtitle: string; footer: ReactNode };

/** A coloured panel with the mascot large under its title, and a footer at the bottom of the page. */
export function HeroScene({ color, pose, title, subtitle, footer }: Props) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const colors = useThemeColors();
  const insets = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const [footerHeight, setFooterHeight] = useState(0);
  const { size, top, below, panelHeight } = heroLayout(height, s);
  const panel = {
    backgroundColor: color,
    paddingBottom: below,
    minHeight: Math.min(panelHeight, height - footerHeight),
  };

  return (
    <ScrollView style={{ backgroundColor: colors.surfacePage }} contentContainerStyle={styles.page}>
      <View style={[styles.panel, panel]}>
        <Entering style={[styles.column, styles.titleBlock, { minHeight: top, paddingTop: insets.top + s(60) }]}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <Text style={styles.subtitle}>{subtitle}</Text>
        </Entering>
        <View>
          <View style={[styles.spotlight, { width: 0.84 * size, height: 0.84 * size, bottom: 0.04 * size }]} />
          <ZubPose pose={pose} size={size} />
        </View>
      </View>

      <View onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}>
        <Entering delay={80} style={[styles.column, styles.footer, { paddingBottom: insets.bottom + s(12) }]}>
          {footer}
        </Entering>
      </View>
    </ScrollView>
  );
}

function describeStyles(s: SizeFunction) {
  return StyleSheet.create({
    page: { flexGrow: 1, justifyContent: 'space-between' },
    column: { width: '100%', maxWidth: s(MAX_CONTENT_WIDTH), alignSelf: 'center' },
    panel: { alignItems: 'center', borderBottomLeftRadius: s(36), borderBottomRightRadius: s(36) },
    titleBlock: { gap: s(8), paddingHorizontal: s(24), paddingBottom: s(8) },
    title: { fontSize: s(29), lineHeight: s(34), fontWeight: '800', color: ON_FILL },
    subtitle: { fontSize: s(16), lineHeight: s(22), color: ON_FILL },
    spotlight: { position: 'absolute', alignSelf: 'center', borderRadius: s(160), backgroundColor: SPOTLIGHT },
    footer: { paddingTop: s(16), paddingHorizontal: s(20) },
  });
}
