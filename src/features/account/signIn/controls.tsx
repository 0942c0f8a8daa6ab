import { useEffect, useState, type ReactNode } from 'react';
import { Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { SIGN_IN_COLORS, useSignInStyles, WHITE_FOCUS_RING } from '@/features/account/signIn/signInStyles';
import { announce } from '@/platform/view/announce';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { Pressable } from '@/ui/controls/Pressable';
import { TextInput, type TextInputProps } from '@/ui/controls/TextInput';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { ON_FILL } from '@/ui/theme/palette';

type HeadingProps = { title: string; text: string; outcome?: 'success' | 'failure' };

/** A page's title and lead. Pages replace each other within one screen, so each tells the screen reader of itself. */
export function PageHeading({ title, text, outcome }: HeadingProps) {
  const styles = useSignInStyles();
  useEffect(() => announce(`${title}\n${text}`), [title, text]);

  return (
    <View style={styles.heading}>
      <View style={styles.titleRow}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {outcome && (
          <View style={[styles.badge, { backgroundColor: SIGN_IN_COLORS[outcome] }]}>
            <KestovaIcon
              name={outcome === 'success' ? 'done' : 'close'}
              size={ICON_SIZE.small}
              tone="on-color"
              color={ON_FILL}
            />
          </View>
        )}
      </View>
      <Text style={styles.subtitle}>{text}</Text>
    </View>
  );
}

type ActionProps = ControlAttributes & {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

type ButtonProps = ActionProps & { icon?: ReactNode; badge?: ReactNode };

export function WhiteButton({ label, onPress, icon, badge, style, ...props }: ButtonProps) {
  const styles = useSignInStyles();

  return (
    <Pressable
      {...props}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.button, WHITE_FOCUS_RING, pressed && styles.pressed, style]}
    >
      {icon}
      <Text style={styles.buttonLabel}>{label}</Text>
      {badge}
    </Pressable>
  );
}

/** A form's main button, which fades while it can't be used. */
export function SubmitButton(props: Omit<ActionProps, 'style'>) {
  const styles = useSignInStyles();
  return <WhiteButton {...props} style={props.disabled && styles.unavailable} />;
}

type LinkProps = ActionProps & { role?: 'link'; labelStyle?: StyleProp<TextStyle> };

export function TextLink({ label, onPress, style, labelStyle, ...props }: LinkProps) {
  const styles = useSignInStyles();

  return (
    <Pressable
      {...props}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.link, WHITE_FOCUS_RING, pressed && styles.dimmed, style]}
    >
      <Text style={labelStyle ?? styles.linkLabel}>{label}</Text>
    </Pressable>
  );
}

type FieldProps = TextInputProps & { label: string };

/** Enter leaves the focus where it is, so that a refused entry can be corrected at once. */
export function Field({ label, style, ...props }: FieldProps) {
  const styles = useSignInStyles();

  return (
    <TextInput
      aria-label={label}
      placeholder={label}
      placeholderTextColor={SIGN_IN_COLORS.placeholder}
      autoCapitalize="none"
      autoCorrect={false}
      blurOnSubmit={false}
      {...props}
      style={[styles.field, WHITE_FOCUS_RING, style]}
    />
  );
}

export function EmailField(props: TextInputProps) {
  const translate = useTranslate();
  return <Field label={translate('Email')} inputMode="email" {...props} />;
}

export function PasswordField({ toggleLabel, ...props }: FieldProps & { toggleLabel: string }) {
  const styles = useSignInStyles();
  const [isShown, setIsShown] = useState(false);

  return (
    <View>
      <Field {...props} ph-no-capture secureTextEntry={!isShown} style={styles.fieldWithEye} />
      <Pressable
        ph-label={toggleLabel}
        role="switch"
        aria-label={props.label}
        aria-checked={isShown}
        onPress={() => setIsShown(!isShown)}
        style={[styles.eye, EYE_FOCUS_RING]}
      >
        <KestovaIcon name={isShown ? 'eye-show' : 'eye-hide'} color={SIGN_IN_COLORS.placeholder} />
      </Pressable>
    </View>
  );
}

const EYE_FOCUS_RING = { outlineColor: SIGN_IN_COLORS.ink, outlineOffset: -6 };
