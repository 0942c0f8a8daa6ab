import { use, useImperativeHandle, useRef, type Ref } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { cardLook } from '@/features/onboarding/controls/cardLook';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { MakeRoomContext } from '@/features/onboarding/scene/SceneContent';
import { TextInput, type TextInputProps, type TextInputRef } from '@/ui/controls/TextInput';
import type { ThemeColors } from '@/ui/theme/palette';
import { MAX_TEXT_GROWTH } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const FONT_SIZE = 24;
const FITTING_LETTERS = 17;

type Props = Omit<TextInputProps, 'ref'> & { accent: string; ref?: Ref<TextInputRef> };

/** The large field of a step. While it has the focus, the scene keeps it clear of the keyboard. */
export function OnboardingTextField({ accent, style, ref, onFocus, onLayout, ...props }: Props) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const { fgMuted } = useThemeColors();
  const makeRoomFor = use(MakeRoomContext);
  const field = useRef<TextInputRef>(null);
  useImperativeHandle(ref, () => field.current!, []);

  // A field can neither wrap nor shrink its placeholder, and translations run long.
  const letters = (props.placeholder?.length ?? 1) * Math.min(useWindowDimensions().fontScale, MAX_TEXT_GROWTH);
  const placeholderSize = Math.max(15, (FONT_SIZE * FITTING_LETTERS) / letters);
  const fontSize = s(props.value ? FONT_SIZE : Math.min(FONT_SIZE, placeholderSize));

  return (
    <TextInput
      ref={field}
      maxFontSizeMultiplier={MAX_TEXT_GROWTH}
      placeholderTextColor={fgMuted}
      selectionColor={accent}
      cursorColor={accent}
      {...props}
      onFocus={(event) => {
        if (field.current) makeRoomFor(field.current);
        onFocus?.(event);
      }}
      onLayout={(event) => {
        if (field.current?.isFocused()) makeRoomFor(field.current);
        onLayout?.(event);
      }}
      style={[styles.field, { fontSize, borderColor: accent, outlineColor: accent }, style]}
    />
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    field: {
      ...cardLook(s, colors, { border: 2.5, radius: 20 }),
      minHeight: s(64),
      paddingStart: s(18),
      paddingEnd: s(18),
      outlineOffset: -2,
      fontWeight: '700',
      color: colors.fg,
    },
  });
}
