import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type TextStyle, type ViewStyle } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { cardLook } from '@/features/onboarding/controls/cardLook';
import { useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { Entering, staggerDelay } from '@/features/onboarding/scene/Entering';
import { BALANCED_LINES_PROPS } from '@/platform/view/balancedLines';
import { PressableScale } from '@/ui/controls/PressableScale';
import { selectionAsync } from '@/ui/haptics/hapticsManager';
import type { ThemeColors } from '@/ui/theme/palette';
import { MAX_TEXT_GROWTH } from '@/ui/theme/tokens';

export type TileChoice<Value> = { value: Value; label: string; detail?: string; icon?: ReactNode };

type Props<Value> = {
  choices: TileChoice<Value>[];
  selected?: Value;
  onSelect: (value: Value) => void;
  accent: string;
  layout?: 'grid' | 'list';
};

export function ChoiceTiles<Value extends string | number>(props: Props<Value>) {
  const { choices, selected, onSelect, accent, layout = 'grid' } = props;
  const styles = useTabletStyles(describeStyles);
  const shape = useTabletStyles<Shape>(layout === 'grid' ? describeGrid : describeList);
  const growth = layout === 'grid' ? MAX_TEXT_GROWTH : undefined;

  return (
    <View role="radiogroup" style={shape.group}>
      {choices.map(({ value, label, detail, icon }, position) => (
        <Entering key={value} delay={staggerDelay(position)} style={shape.cell}>
          <PressableScale
            ph-label="onboarding.choice_tiles.choice_option"
            {...analyticsContext({ option: value, list_position: position })}
            role="radio"
            aria-checked={value === selected}
            aria-label={label}
            onPress={() => {
              void selectionAsync();
              onSelect(value);
            }}
            targetStyle={styles.target}
            style={[styles.tile, shape.tile, value === selected && { borderColor: accent }]}
          >
            {icon}
            <View style={styles.texts}>
              <Text maxFontSizeMultiplier={growth} {...BALANCED_LINES_PROPS} style={[styles.label, shape.text]}>
                {label}
              </Text>
              {detail && (
                <Text maxFontSizeMultiplier={growth} style={[styles.detail, shape.text]}>
                  {detail}
                </Text>
              )}
            </View>
          </PressableScale>
        </Entering>
      ))}
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    target: { flexGrow: 1, borderRadius: s(22) },
    tile: { ...cardLook(s, colors, { border: 2, radius: 22 }), flexGrow: 1, alignItems: 'center' },
    texts: { flexShrink: 1, maxWidth: '100%', gap: s(2) },
    label: { fontSize: s(16), fontWeight: '700', color: colors.fg },
    detail: { fontSize: s(12), color: colors.fgMuted },
  });
}

type Shape = { group: ViewStyle; cell?: ViewStyle; tile: ViewStyle; text?: TextStyle };

function describeGrid(s: SizeFunction): Shape {
  return StyleSheet.create({
    group: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: s(12) },
    cell: { width: '47.8%' },
    tile: { minHeight: s(118), justifyContent: 'center', gap: s(6), padding: s(10) },
    text: { textAlign: 'center' },
  });
}

function describeList(s: SizeFunction): Shape {
  return StyleSheet.create({
    group: { gap: s(12) },
    tile: { minHeight: s(60), flexDirection: 'row', gap: s(14), paddingHorizontal: s(16), paddingVertical: s(10) },
  });
}
