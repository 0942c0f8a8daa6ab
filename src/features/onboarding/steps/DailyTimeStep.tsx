import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { isPresetDailyMinutes, minutesFromInput } from '@/features/onboarding/answers/dailyMinutes';
import { ChoiceTiles } from '@/features/onboarding/controls/ChoiceTiles';
import { OnboardingTextField } from '@/features/onboarding/controls/OnboardingTextField';
import { useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { dailyMinuteChoices } from '@/features/onboarding/steps/choiceTables';
import type { ThemeColors } from '@/ui/theme/palette';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = {
  dailyMinutes: number | undefined;
  accent: string;
  onChoose: (minutes: number) => void;
  onType: (minutes: number | undefined) => void;
};

export function DailyTimeStep({ dailyMinutes, accent, onChoose, onType }: Props) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const { line } = useThemeColors();
  const [typed, setTyped] = useState(isPresetDailyMinutes(dailyMinutes) ? '' : String(dailyMinutes ?? ''));

  function choose(minutes: number) {
    setTyped('');
    onChoose(minutes);
  }

  function type(text: string) {
    const digits = text.replace(/\D/g, '');
    const minutes = minutesFromInput(digits);
    setTyped(String(minutes ?? digits));
    onType(minutes);
  }

  return (
    <View style={styles.column}>
      <ChoiceTiles
        choices={dailyMinuteChoices(translate)}
        selected={typed ? undefined : dailyMinutes}
        accent={accent}
        onSelect={choose}
      />
      <View>
        <OnboardingTextField
          accent={typed ? accent : line}
          // A cursor in the colour of the empty field's border could not be seen.
          cursorColor={accent}
          selectionColor={accent}
          value={typed}
          onChangeText={type}
          keyboardType="number-pad"
          returnKeyType="done"
          maxLength={3}
          placeholder={translate('Or type your own')}
          aria-label={translate('Minutes per day')}
          style={[styles.field, { outlineColor: accent }]}
        />
        <View style={styles.unitSlot}>
          <Text style={styles.unit}>{translate('min')}</Text>
        </View>
      </View>
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    column: { gap: s(12) },
    field: { paddingEnd: s(64) },
    unitSlot: { position: 'absolute', top: 0, bottom: 0, end: s(20), justifyContent: 'center', pointerEvents: 'none' },
    unit: { fontSize: s(20), fontWeight: '700', color: colors.fgMuted },
  });
}
