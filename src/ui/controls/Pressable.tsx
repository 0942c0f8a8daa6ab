import type { ComponentProps } from 'react';
import { Pressable as BasePressable } from 'react-native';
import { spaceKeyProps } from '@/platform/input/spaceKey';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';

export type PressableProps = ComponentProps<typeof BasePressable> & ControlAttributes;

/** The base of every tappable control: a button, unless given another role, that carries its analytics label. */
export function Pressable(props: PressableProps) {
  return <BasePressable role="button" {...spaceKeyProps(props.role)} {...withControlAttributes(props)} />;
}
