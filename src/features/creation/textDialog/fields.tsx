import { useState } from 'react';
import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { LinkMethod, LinkVerdict } from '@/features/creation/textDialog/linkRules';
import { TextInput, type TextInputProps } from '@/ui/controls/TextInput';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type FieldProps = Pick<
  TextInputProps,
  'value' | 'onChangeText' | 'autoFocus' | 'editable' | 'aria-label' | 'ph-no-capture'
>;

const LINK_FIELDS = {
  pasteLink: {
    icon: 'paste-link',
    sample: 'https://example.com/article',
    mistake: 'URL must start with http:// or https://',
  },
  pasteYoutube: {
    icon: 'youtube',
    sample: 'https://youtube.com/watch?v=...',
    mistake: 'Please enter a valid YouTube link',
  },
} as const;

function useFieldFocus() {
  const [isFocused, setIsFocused] = useState(false);
  return { isFocused, onFocus: () => setIsFocused(true), onBlur: () => setIsFocused(false) };
}

export function PasteInput({ editable = true, ...props }: FieldProps) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const styles = useStyles();
  const { isFocused, ...focusProps } = useFieldFocus();

  return (
    <View style={[styles.box, isFocused && styles.focused, !editable && styles.locked]}>
      <TextInput
        {...props}
        {...focusProps}
        multiline
        editable={editable}
        placeholder={translate('Paste your content here...')}
        placeholderTextColor={colors.grey3}
        style={[styles.input, styles.pasted]}
      />
    </View>
  );
}

type LinkInputProps = FieldProps & { method: LinkMethod; verdict: LinkVerdict; onSubmit: () => void };

export function LinkInput({ method, verdict, onSubmit, ...props }: LinkInputProps) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const styles = useStyles();
  const { isFocused, ...focusProps } = useFieldFocus();
  const { icon, sample, mistake } = LINK_FIELDS[method];
  const isValid = verdict === 'youtube' || verdict === 'website';

  return (
    <>
      <View style={[styles.box, isFocused && styles.focused]}>
        <KestovaIcon name={icon} size={ICON_SIZE.control} style={!isValid && styles.faint} />
        <TextInput
          {...props}
          {...focusProps}
          inputMode="url"
          autoCapitalize="none"
          autoCorrect={false}
          enterKeyHint="go"
          onSubmitEditing={onSubmit}
          placeholder={translate(sample)}
          placeholderTextColor={colors.grey3}
          style={styles.input}
        />
      </View>
      {verdict === 'mistaken' && (
        <View role="alert" aria-live="polite" style={styles.mistake}>
          <KestovaIcon name="error" size={ICON_SIZE.inline} />
          <Text style={styles.mistakeText}>{translate(mistake)}</Text>
        </View>
      )}
    </>
  );
}

const useStyles = themedStyles((colors) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.sm,
    paddingStart: SPACE.md,
    borderRadius: RADIUS.lg,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceSunken,
  },
  focused: { borderColor: colors.action, outlineColor: colors.action, outlineStyle: 'solid', outlineWidth: 1 },
  locked: { opacity: 0.5 },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 50,
    paddingEnd: SPACE.md,
    fontSize: FONT_SIZE.control,
    color: colors.fg,
    // The box around it shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  pasted: { height: 200, paddingVertical: SPACE.md, lineHeight: 22, textAlignVertical: 'top' },
  faint: { opacity: 0.45 },
  mistake: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: SPACE.sm, pointerEvents: 'none' },
  mistakeText: { flex: 1, fontSize: FONT_SIZE.footnote, color: colors.dangerText },
}));
