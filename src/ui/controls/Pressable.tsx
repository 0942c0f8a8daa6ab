import type { ComponentProps } from 'react';
import { Pressable as BasePressable } from 'react-native';
import { withControlAttributes } from '@/platform/controlAttributes';
import type { ControlAttributes } from '@/platform/controlAttributes.types';
import { spaceKeyProps } from '@/platform/spaceKey';

export type PressableProps = ComponentProps<typeof BasePressable> & ControlAttributes;

/** The base of every tappable control: a button, unless given another role, that carries its analytics label. */
export function Pressable(props: PressableProps) {
  return <BasePressable role="button" {...spaceKeyProps(props.role)} {...withControlAttributes(props)} />;
}
