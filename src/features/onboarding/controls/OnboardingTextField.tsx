import { use, useImperativeHandle, useRef, type Ref } from 'react';
import { StyleSheet } from 'react-native';
import { cardLook } from '@/features/onboarding/controls/cardLook';
import { useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { MakeRoomContext } from '@/features/onboarding/scene/SceneContent';
import { TextInput, type TextInputProps, type TextInputRef } from '@/ui/controls/TextInput';
import type { ThemeColors } from '@/ui/theme/palette';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = Omit<TextInputProps, 'ref'> & { accent: string; ref?: Ref<TextInputRef> };

/** The large field of a step. While it has the focus, the scene keeps it clear of the keyboard. */
export function OnboardingTextField({ accent, style, ref, onFocus, onLayout, ...props }: Props) {
  const styles = useTabletStyles(describeStyles);
  const { fgMuted } = useThemeColors();
  const makeRoomFor = use(MakeRoomContext);
  const field = useRef<TextInputRef>(null);
  useImperativeHandle(ref, () => field.current!, []);

  function askForRoom() {
    if (field.current?.isFocused()) makeRoomFor(field.current);
  }

  return (
    <TextInput
      ref={field}
      placeholderTextColor={fgMuted}
      selectionColor={accent}
      cursorColor={accent}
      {...props}
      onFocus={(event) => {
        askForRoom();
        onFocus?.(event);
      }}
      onLayout={(event) => {
        askForRoom();
        onLayout?.(event);
      }}
      style={[styles.field, { borderColor: accent, outlineColor: accent }, style]}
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
      fontSize: s(24),
      fontWeight: '700',
      color: colors.fg,
    },
  });
}
