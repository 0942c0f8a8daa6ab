import { pressInProps } from '@/platform/input/pressIn';
import { Pressable, type PressableProps } from '@/ui/controls/Pressable';

type Props = Omit<PressableProps, 'onPress' | 'onPressIn'> & { onPress: () => void };

/** A button that acts as the finger goes down. Keyboards and screen readers press it as usual. */
export function PressInButton({ onPress, ...props }: Props) {
  return <Pressable {...props} {...pressInProps(onPress)} />;
}
