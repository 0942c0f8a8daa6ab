import { useRef, useState, type RefObject } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Pressable } from '@/ui/controls/Pressable';
import { TextInput, type TextInputRef } from '@/ui/controls/TextInput';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type SearchFieldProps = {
  value: string;
  onChangeText: (text: string) => void;
  analyticsId: string;
  placeholder?: string;
  maxLength?: number;
  /** With larger icons, for a screen that is all about the search. */
  large?: boolean;
  /** The clear button's analytics label, where it isn't the usual one. */
  clearButtonLabel?: string;
  inputRef?: RefObject<TextInputRef | null>;
  style?: StyleProp<ViewStyle>;
};

export function SearchField({
  value,
  onChangeText,
  analyticsId,
  placeholder,
  maxLength,
  large = false,
  clearButtonLabel,
  inputRef,
  style,
}: SearchFieldProps) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const styles = useStyles();
  const ownRef = useRef<TextInputRef>(null);
  const input = inputRef ?? ownRef;
  const [isFocused, setIsFocused] = useState(false);
  const prompt = placeholder ?? translate('Search...');

  function clear() {
    onChangeText('');
    // The button is about to vanish, and would take the focus with it.
    input.current?.focus();
  }

  return (
    <View style={[styles.field, isFocused && styles.focused, style]}>
      <KestovaIcon name="search-glass" size={large ? ICON_SIZE.control : ICON_SIZE.small} color={colors.fgMuted} />
      <TextInput
        ref={input}
        ph-label={analyticsLabel(analyticsId, 'search_input')}
        role="searchbox"
        aria-label={prompt}
        placeholder={prompt}
        placeholderTextColor={colors.fgMuted}
        value={value}
        maxLength={maxLength}
        onChangeText={onChangeText}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        autoCorrect={false}
        autoCapitalize="none"
        returnKeyType="search"
        style={styles.input}
      />
      {value !== '' && (
        <Pressable
          ph-label={clearButtonLabel ?? analyticsLabel(analyticsId, 'clear_search_button')}
          aria-label={translate('Clear search')}
          onPress={clear}
          style={styles.clear}
        >
          <KestovaIcon name="close" size={large ? ICON_SIZE.small : ICON_SIZE.inline} color={colors.fgMuted} />
        </Pressable>
      )}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  field: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: SPACE.md,
    borderRadius: RADIUS.lg,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceSunken,
  },
  focused: { borderColor: colors.action, outlineColor: colors.action, outlineStyle: 'solid', outlineWidth: 1 },
  input: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    paddingHorizontal: SPACE.sm,
    fontSize: FONT_SIZE.control,
    color: colors.fg,
    // The whole field shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  clear: {
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    marginVertical: -1,
    alignItems: 'center',
    justifyContent: 'center',
  },
}));
