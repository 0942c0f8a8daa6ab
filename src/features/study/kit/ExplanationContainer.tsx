import { StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useEntrance } from '@/features/study/kit/entrance';
import { FocusLanding } from '@/features/study/kit/focus';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FormattedContent } from '@/ui/richText/FormattedContent';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

export function ExplanationContainer({ explanation }: { explanation: string }) {
  const styles = useStyles();
  const translate = useTranslate();
  const entrance = useEntrance({ fadeMs: 200, riseMs: 200 });

  return (
    <Animated.View style={[styles.card, entrance]}>
      <FocusLanding>
        <View style={styles.head}>
          <Text role="heading" numberOfLines={2} adjustsFontSizeToFit style={styles.title}>
            {translate('Explanation')}
          </Text>
          <KestovaIcon name="sparkles" size={ICON_SIZE.control} />
        </View>
        <FormattedContent content={explanation} textSize={FONT_SIZE.lead} style={styles.text} />
      </FocusLanding>
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  card: {
    padding: SPACE.xxl,
    borderRadius: RADIUS.lg,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.light,
    ...(!colors.isDark && { borderBottomWidth: 0, boxShadow: '0 2px 10px rgba(30, 24, 34, 0.08)' }),
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: SPACE.sm, marginBottom: SPACE.sm },
  title: { flex: 1, fontSize: 22, lineHeight: 32, fontWeight: '600', color: colors.fg },
  text: { minHeight: 80 },
}));
