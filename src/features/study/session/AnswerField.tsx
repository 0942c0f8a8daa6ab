import { useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import type { TypedAnswer } from '@/features/study/session/useTypedAnswer';
import { TextInput, type TextInputProps } from '@/ui/controls/TextInput';
import { useDelayedFocus } from '@/ui/focus/useDelayedFocus';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = Omit<TextInputProps, 'style'> & {
  answer: TypedAnswer;
  placeholder: string;
  takesFocus: boolean;
  style: StyleProp<TextStyle>;
};

/** Where an answer is typed. */
export function AnswerField({ answer, takesFocus, style, ...props }: Props) {
  const styles = useStyles();
  const colors = useThemeColors();
  const field = useDelayedFocus(takesFocus);
  const [isFocused, setIsFocused] = useState(false);

  return (
    <TextInput
      {...props}
      ref={field}
      aria-label={props.placeholder}
      value={answer.text}
      editable={answer.isEditable}
      placeholderTextColor={colors.grey3}
      onChangeText={answer.setText}
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
      style={[styles.field, style, isFocused && answer.isEditable && styles.focused]}
    />
  );
}

const useStyles = themedStyles((colors) => ({
  field: {
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.md,
    borderWidth: 1,
    borderColor: colors.border,
    fontSize: FONT_SIZE.control,
    color: colors.fg,
    outlineStyle: 'solid',
    outlineWidth: 0,
    outlineOffset: 0,
  },
  focused: { borderColor: colors.actionText, outlineColor: colors.actionText, outlineWidth: 1 },
}));
