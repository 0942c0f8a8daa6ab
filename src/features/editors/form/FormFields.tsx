import { useState } from 'react';
import { Text, View } from 'react-native';
import { MAX_QUIZ_OPTION_LENGTH, type ProgressMethod } from '@/contract/constants';
import { useLocale, useTranslate } from '@/core/localisation/useTranslate';
import { EDITOR_KINDS } from '@/features/editors/editorKinds';
import { CorrectOptionButton } from '@/features/editors/form/CorrectOptionButton';
import {
  withCorrectOption,
  withOptionText,
  withText,
  type FormPlace,
  type ItemForm,
} from '@/features/editors/form/formRules';
import { isTooLong, usedLength } from '@/features/editors/form/textLengths';
import { GROWS_WITH_TEXT } from '@/platform/input/growingField';
import { TextInput, type TextInputProps } from '@/ui/controls/TextInput';
import { useDelayedFocus } from '@/ui/focus/useDelayedFocus';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** The share of a text's greatest length. */
const SHOWN_FROM = 0.9;

export type FormProps = { method: ProgressMethod; form: ItemForm; onChange: (form: ItemForm) => void };

/** An item's labelled inputs, and a quiz question's options. The view around them sets their distance. */
export function FormFields({ method, place, form, onChange }: FormProps & { place: FormPlace }) {
  const translate = useTranslate();
  const styles = useStyles();
  const labelStyle = [styles.label, place === 'sheet' && styles.sheetLabel];
  const optionsLabel = translate(place === 'sheet' ? 'Options (select the correct answer)' : 'Options');

  return (
    <>
      {EDITOR_KINDS[method].fields.map((field, index) => {
        const { placeholder, height } = field[place];
        const text = form.texts[index] ?? '';
        return (
          <View key={field.label} style={[styles.field, !height && form.options.length === 0 && styles.stretched]}>
            <Text style={labelStyle}>{translate(field.label)}</Text>
            <FormInput
              aria-label={translate(field.label)}
              placeholder={translate(placeholder)}
              value={text}
              onChangeText={(typed) => onChange(withText(form, index, typed))}
              takesFocus={place === 'sheet' && index === 0}
              height={height}
              style={!height && styles.growingField}
            />
            <UsedLength text={text} maxLength={field.maxLength} />
          </View>
        );
      })}

      {form.options.length > 0 && (
        <View role="group" aria-label={optionsLabel} style={styles.field}>
          <Text style={labelStyle}>{optionsLabel}</Text>
          <View style={styles.options}>
            {form.options.map(({ text, isCorrect }, index) => {
              const name = translate('Option {number}', { number: index + 1 });
              return (
                <View key={index} style={styles.option}>
                  <CorrectOptionButton
                    place={place}
                    index={index}
                    name={name}
                    selected={isCorrect}
                    onPress={() => onChange(withCorrectOption(form, index))}
                  />
                  <View style={styles.optionText}>
                    <FormInput
                      aria-label={name}
                      placeholder={name}
                      value={text}
                      onChangeText={(typed) => onChange(withOptionText(form, index, typed))}
                      style={styles.optionInput}
                    />
                    <UsedLength text={text} maxLength={MAX_QUIZ_OPTION_LENGTH} />
                  </View>
                </View>
              );
            })}
          </View>
        </View>
      )}
    </>
  );
}

/** Shows once there is little room left. More can be typed or pasted all the same, and is then cut by the student. */
function UsedLength({ text, maxLength }: { text: string; maxLength: number }) {
  const styles = useStyles();
  const locale = useLocale();
  if (text.length < SHOWN_FROM * maxLength) return null;
  const isOver = isTooLong({ text, maxLength });
  return (
    <Text role={isOver ? 'alert' : undefined} style={[styles.usedLength, isOver && styles.overlong]}>
      {usedLength({ text, maxLength }, locale)}
    </Text>
  );
}

type InputProps = TextInputProps & { takesFocus?: boolean; height?: number };

/** With a `height` it scrolls its text; without one it grows. */
function FormInput({ takesFocus = false, height, style, ...props }: InputProps) {
  const styles = useStyles();
  const sheet = useSheetStyles();
  const colors = useThemeColors();
  const input = useDelayedFocus(takesFocus);
  const [isFocused, setIsFocused] = useState(false);

  return (
    <TextInput
      {...props}
      ref={input}
      multiline
      scrollEnabled={!!height}
      placeholderTextColor={colors.fgMuted}
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
      style={[
        styles.input,
        height ? { height } : GROWS_WITH_TEXT,
        style,
        isFocused && [sheet.inputFocused, styles.focused],
      ]}
    />
  );
}

const useStyles = themedStyles((colors) => ({
  field: { gap: 6 },
  stretched: { flexGrow: 1 },
  label: { fontSize: FONT_SIZE.label, lineHeight: 20, fontWeight: '600', color: colors.fg },
  usedLength: { alignSelf: 'flex-end', fontSize: FONT_SIZE.footnote, color: colors.fgMuted },
  overlong: { fontWeight: '600', color: colors.dangerText },
  sheetLabel: { fontSize: FONT_SIZE.body, fontWeight: '500', color: colors.grey3 },
  input: {
    paddingHorizontal: SPACE.md,
    paddingVertical: 11,
    borderRadius: RADIUS.md,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.grey2,
    fontSize: FONT_SIZE.control,
    lineHeight: 24,
    textAlignVertical: 'top',
    color: colors.fg,
  },
  focused: { backgroundColor: colors.light },
  growingField: { minHeight: 80, flexGrow: 1 },
  options: { gap: SPACE.md },
  option: { flexDirection: 'row', alignItems: 'flex-start', gap: SPACE.xs },
  optionText: { flex: 1, minWidth: 0, gap: SPACE.xs },
  optionInput: { minHeight: 48 },
}));
