import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { MAX_QUIZ_OPTION_LENGTH, type ProgressMethod } from '@/contract/constants';
import { useLocale, useTranslate } from '@/core/localisation/useTranslate';
import { EDITOR_KINDS } from '@/features/editors/editorKinds';
import type { Overlong } from '@/features/editors/editorState';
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

/** The share of a text's greatest length from which on its length is shown. */
const SHOWN_FROM = 0.9;

export type FormProps = {
  method: ProgressMethod;
  form: ItemForm;
  overlong: Overlong | null;
  onChange: (form: ItemForm) => void;
};

/** An item's labelled inputs, and a quiz question's options. The view around them sets their distance. */
export function FormFields({ method, place, form, overlong, onChange }: FormProps & { place: FormPlace }) {
  const translate = useTranslate();
  const styles = useStyles();
  const labelStyle = [styles.label, place === 'sheet' && styles.sheetLabel];
  const optionsLabel = translate(place === 'sheet' ? 'Options (select the correct answer)' : 'Options');
  const { fields } = EDITOR_KINDS[method];
  const refusalOf = (index: number) => (overlong?.index === index ? overlong : null);

  return (
    <>
      {fields.map((field, index) => {
        const { placeholder, height } = field[place];
        return (
          <View key={field.label} style={[styles.field, !height && form.options.length === 0 && styles.stretched]}>
            <Text style={labelStyle}>{translate(field.label)}</Text>
            <FormInput
              aria-label={translate(field.label)}
              placeholder={translate(placeholder)}
              value={form.texts[index] ?? ''}
              limit={field.maxLength}
              refusal={refusalOf(index)}
              onChangeText={(typed) => onChange(withText(form, index, typed))}
              takesFocus={place === 'sheet' && index === 0}
              height={height}
              style={!height && styles.growingField}
            />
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
                      limit={MAX_QUIZ_OPTION_LENGTH}
                      refusal={refusalOf(fields.length + index)}
                      onChangeText={(typed) => onChange(withOptionText(form, index, typed))}
                      style={styles.optionInput}
                    />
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

type InputProps = TextInputProps & {
  value: string;
  /** More can be typed or pasted all the same, and is then cut by the student. */
  limit: number;
  refusal: Overlong | null;
  takesFocus?: boolean;
  height?: number;
};

/** With a `height` it scrolls its text; without one it grows. */
function FormInput({ limit, refusal, takesFocus = false, height, style, ...props }: InputProps) {
  const styles = useStyles();
  const sheet = useSheetStyles();
  const colors = useThemeColors();
  const [textAtFirst] = useState(props.value);
  // Who has begun to type may be in the next field by now.
  const input = useDelayedFocus(takesFocus && props.value === textAtFirst);
  const [isFocused, setIsFocused] = useState(false);
  const isOver = isTooLong(props.value, limit);

  useEffect(() => {
    if (refusal) input.current?.focus();
  }, [refusal, input]);

  return (
    <>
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
          isOver && styles.overlongInput,
        ]}
      />
      {props.value.length >= SHOWN_FROM * limit && <UsedLength text={props.value} limit={limit} isOver={isOver} />}
    </>
  );
}

function UsedLength({ text, limit, isOver }: { text: string; limit: number; isOver: boolean }) {
  const styles = useStyles();
  const translate = useTranslate();
  const used = usedLength(text, limit, useLocale());
  return (
    <Text role={isOver ? 'alert' : undefined} style={[styles.usedLength, isOver && styles.overlong]}>
      {isOver ? `${translate('Length')}: ${used}` : used}
    </Text>
  );
}

const useStyles = themedStyles((colors) => ({
  field: { gap: 6 },
  stretched: { flexGrow: 1 },
  label: { fontSize: FONT_SIZE.label, lineHeight: 20, fontWeight: '600', color: colors.fg },
  usedLength: { alignSelf: 'flex-end', fontSize: FONT_SIZE.footnote, color: colors.fgMuted },
  overlong: { fontWeight: '600', color: colors.dangerText },
  overlongInput: { borderColor: colors.dangerText, outlineColor: colors.dangerText },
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
