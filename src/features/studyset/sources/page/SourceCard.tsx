import { Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { sourceFrame } from '@/features/studyset/sources/page/sourceFrame';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

export type SourceCardAction = {
  key: 'copy' | 'share' | 'open_site' | 'open_youtube';
  icon: IconName;
  label: string;
  onPress: () => unknown;
};

type Props = {
  icon: IconName;
  kind: string;
  title: string;
  details: string | null;
  /** An action that doesn't apply may stand as `false`. */
  actions?: (SourceCardAction | false)[];
};

/** Says what a set was made from, at the head of every source. */
export function SourceCard({ icon, kind, title, details, actions = [] }: Props) {
  const styles = useStyles();
  const offered = actions.filter((action) => action !== false);

  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <KestovaIcon name={icon} size={ICON_SIZE.feature} />
        <View style={styles.texts}>
          <Text style={styles.kind}>{kind}</Text>
          <Text role="heading" aria-level={2} numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          {!!details && <Text style={styles.details}>{details}</Text>}
        </View>
      </View>
      {offered.length > 0 && (
        <View style={styles.actions}>
          {offered.map((action) => (
            <Pressable
              key={action.key}
              ph-label="study_set.source_card.action_button"
              {...analyticsContext({ action: action.key })}
              onPress={() => {
                void impactAsync(ImpactFeedbackStyle.Light);
                action.onPress();
              }}
              style={({ pressed }) => [styles.action, pressed && styles.actionPressed]}
            >
              <KestovaIcon name={action.icon} size={ICON_SIZE.inline} />
              <Text style={styles.actionLabel}>{action.label}</Text>
            </Pressable>
          ))}
        </View>
      )}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  card: { ...sourceFrame(colors), padding: SPACE.lg, gap: SPACE.lg },
  head: { flexDirection: 'row', alignItems: 'center', gap: SPACE.lg },
  texts: { flex: 1, gap: SPACE.xxs },
  kind: { fontSize: FONT_SIZE.footnote, textAlign: textAlignStart, fontWeight: '600', color: colors.fgMuted },
  title: { fontSize: FONT_SIZE.title, textAlign: textAlignStart, fontWeight: '700', color: colors.fg },
  details: { fontSize: FONT_SIZE.footnote, textAlign: textAlignStart, color: colors.fgMuted },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.sm },
  action: {
    minHeight: MIN_TOUCH_SIZE,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.xs,
    paddingHorizontal: SPACE.md,
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceSunken,
  },
  actionPressed: { backgroundColor: colors.line },
  actionLabel: { flexShrink: 1, fontSize: FONT_SIZE.label, fontWeight: '600', color: colors.fg },
}));
