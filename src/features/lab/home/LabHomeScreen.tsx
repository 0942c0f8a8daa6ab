import { useNavigation } from '@react-navigation/native';
import { ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { analyticsContext } from '@/contract/analyticsContext';
import { LAB_APP_IDS } from '@/contract/messages/lab';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { RootNavigation } from '@/core/navigation/routes';
import { useAuth } from '@/features/account/session/useAuth';
import { LabAppCard } from '@/features/lab/home/LabAppCard';
import { useLabProgressLabels } from '@/features/lab/progressLabels';
import { statusBarHeight } from '@/platform/system/statusBar';
import { useIsTablet } from '@/ui/layout/useIsTablet';
import { firstName } from '@/ui/text/firstName';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

const MAX_COLUMN_WIDTH = 896;
const CARD_GAP = SPACE.lg;
const TAB_BAR_CLEARANCE = 170;

export function LabHomeScreen() {
  const translate = useTranslate();
  const styles = useStyles();
  const navigation = useNavigation<RootNavigation>();
  const insets = useSafeAreaInsets();
  const labels = useLabProgressLabels();
  const name = firstName(useAuth().user?.name);

  const columnWidth = Math.min(useWindowDimensions().width - 2 * SPACE.xl, MAX_COLUMN_WIDTH);
  const columns = useIsTablet() ? 2 : 1;
  // Rounded down, or a fraction of a pixel could wrap the second card.
  const cardWidth = Math.floor((columnWidth - CARD_GAP * (columns - 1)) / columns);
  // The strip is as high as the inset, also where no status bar is reported.
  const paddingTop = Math.max(statusBarHeight(), insets.top) + SPACE.md;

  return (
    <View style={styles.screen}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={[styles.content, { paddingTop }]}>
        <View style={[styles.column, { width: columnWidth }]}>
          <Text numberOfLines={1} style={styles.greeting}>
            {name ? translate('Hey {name}', { name }) : translate('Hey there')}
          </Text>
          <Text role="heading" style={styles.heading}>
            {translate('What do you want to explore?')}
          </Text>
          <Text style={styles.subtitle}>{translate('Hands-on 3D simulations of what you study')}</Text>

          <View style={styles.grid}>
            {LAB_APP_IDS.map((app, index) => (
              <LabAppCard
                key={app}
                ph-label="lab.hub.app_card"
                {...analyticsContext({ app, list_position: index })}
                app={app}
                progressLabel={labels[app]}
                onPress={() => navigation.navigate('LabApp', { app })}
                style={{ width: cardWidth }}
              />
            ))}
          </View>
        </View>
      </ScrollView>
      <View style={[styles.strip, { height: insets.top }]} />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.background },
  content: { alignItems: 'center', paddingBottom: TAB_BAR_CLEARANCE },
  column: { marginTop: 36, gap: SPACE.xs },
  greeting: { textAlign: 'center', fontSize: FONT_SIZE.control, fontWeight: '700', color: colors.brandText },
  heading: {
    textAlign: 'center',
    fontSize: FONT_SIZE.headline,
    lineHeight: 30,
    fontWeight: '800',
    letterSpacing: -0.3,
    color: colors.fg,
  },
  subtitle: { textAlign: 'center', fontSize: FONT_SIZE.body, color: colors.fgMuted },
  grid: { marginTop: SPACE.xxl - SPACE.xs, flexDirection: 'row', flexWrap: 'wrap', gap: CARD_GAP },
  strip: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none', backgroundColor: colors.background },
}));
