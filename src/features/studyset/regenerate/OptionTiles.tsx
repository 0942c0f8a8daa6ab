import type { ReactElement } from 'react';
import { Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { OptionGroup } from '@/features/studyset/options/OptionGroup';
import { Pressable } from '@/ui/controls/Pressable';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Props<Value> = {
  label: string;
  value: Value;
  options: readonly { value: Value; title: string; detail?: string | ReactElement }[];
  onChange: (value: Value) => void;
  analyticsId: string;
};

export function OptionTiles<Value extends string>({ label, value, options, onChange, analyticsId }: Props<Value>) {
  const styles = useStyles();

  return (
    <OptionGroup label={label}>
      <View role="radiogroup" aria-label={label} style={styles.tiles}>
        {options.map(({ value: own, title, detail }) => (
          <Pressable
            key={own}
            ph-label={analyticsLabel(analyticsId, 'option')}
            {...analyticsContext({ option: own })}
            role="radio"
            aria-checked={own === value}
            onPress={() => onChange(own)}
            style={[styles.tile, own === value && styles.chosen]}
          >
            <Text style={styles.title}>{title}</Text>
            {typeof detail === 'string' ? <Text style={styles.detail}>{detail}</Text> : detail}
          </Pressable>
        ))}
      </View>
    </OptionGroup>
  );
}

export function DifficultyMeter({ level }: { level: number }) {
  const styles = useStyles();
  return (
    <View aria-hidden style={styles.meter}>
      {[1, 2, 3].map((bar) => (
        <View key={bar} style={[styles.bar, bar <= level && styles.filled]} />
      ))}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.sm },
  tile: {
    flexGrow: 1,
    flexBasis: '45%',
    minHeight: 64,
    padding: SPACE.sm,
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.xxs,
    borderWidth: 1,
    borderRadius: RADIUS.md,
    borderColor: colors.lineStrong,
  },
  chosen: {
    padding: SPACE.sm - 1,
    borderWidth: 2,
    borderColor: colors.action,
    backgroundColor: withAlpha(colors.action, 0.05),
  },
  title: { fontSize: FONT_SIZE.body, fontWeight: '600', textAlign: 'center', color: colors.fg },
  detail: { fontSize: FONT_SIZE.caption, textAlign: 'center', color: colors.fgMuted },
  meter: { flexDirection: 'row', gap: 3, paddingVertical: 5 },
  bar: { width: 14, height: 4, borderRadius: RADIUS.pill, backgroundColor: colors.lineStrong },
  filled: { backgroundColor: colors.honey },
}));
