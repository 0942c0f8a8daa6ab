import type { ComponentProps, ComponentRef } from 'react';
import { TextInput as BaseTextInput } from 'react-native';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';

export type TextInputProps = ComponentProps<typeof BaseTextInput> & ControlAttributes;
export type TextInputRef = ComponentRef<typeof BaseTextInput>;

/** The base of every text field: it carries its analytics label. */
export function TextInput(props: TextInputProps) {
  return <BaseTextInput {...withControlAttributes(props)} />;
}
