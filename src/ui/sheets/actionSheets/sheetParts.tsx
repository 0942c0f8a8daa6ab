import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Pressable } from '@/ui/controls/Pressable';
import { TextInput, type TextInputProps } from '@/ui/controls/TextInput';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';
import { MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** A sheet's column. It scrolls as a whole when the window, or the keyboard, leaves it too little room. */
export function SheetBody({ children }: { children: ReactNode }) {
  const sheet = useSheetStyles();
  return (
    <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" contentContainerStyle={sheet.body}>
      {children}
    </ScrollView>
  );
}

export function SheetIcon({ name }: { name: IconName }) {
  return <KestovaIcon name={name} size={ICON_SIZE.feature} style={useSheetStyles().icon} />;
}

export function SheetTitle({ children, numberOfLines }: { children: string; numberOfLines?: number }) {
  return (
    <Text role="heading" numberOfLines={numberOfLines} style={useSheetStyles().title}>
      {children}
    </Text>
  );
}

export function SheetDescription({ children }: { children: string }) {
  return <Text style={useSheetStyles().description}>{children}</Text>;
}

export function SheetError({ message = 'Something went wrong. Please try again.' }: { message?: MessageKey }) {
  const translate = useTranslate();
  return (
    <Text role="alert" style={useSheetStyles().error}>
      {translate(message)}
    </Text>
  );
}

export function SheetTextInput({ style, ...props }: TextInputProps) {
  const sheet = useSheetStyles();
  const colors = useThemeColors();
  const [isFocused, setIsFocused] = useState(false);
  return (
    <TextInput
      returnKeyType="done"
      placeholderTextColor={colors.fgMuted}
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
      {...props}
      style={[sheet.input, isFocused && sheet.inputFocused, style]}
    />
  );
}

type CancelProps = { analyticsId: string; onPress: () => void; disabled?: boolean };

export function SheetCancelButton({ analyticsId, onPress, disabled = false }: CancelProps) {
  const translate = useTranslate();
  const sheet = useSheetStyles();
  return (
    <Pressable
      ph-label={analyticsLabel(analyticsId, 'cancel_button')}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.cancel, (pressed || disabled) && styles.dimmed]}
    >
      <Text style={sheet.secondary}>{translate('Cancel')}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  cancel: { minHeight: MIN_TOUCH_SIZE, justifyContent: 'center', borderRadius: RADIUS.pill },
  dimmed: { opacity: 0.5 },
});
