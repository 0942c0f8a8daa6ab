import type { ComponentProps, ComponentRef, Ref } from 'react';
import type { ScrollView } from 'react-native';

export type KeyboardState = { isShown: boolean; height: number };

/** Worklets. Each is given the keyboard's height; `onStart` the height that it is heading for. */
export type KeyboardMotionHandlers = Partial<
  Record<'onStart' | 'onMove' | 'onInteractive' | 'onEnd', (event: { height: number }) => void>
>;

export type ScrollHandle = Pick<ComponentRef<typeof ScrollView>, 'scrollTo'>;

export type KeyboardAwareScrollViewProps = Omit<ComponentProps<typeof ScrollView>, 'ref'> & {
  ref?: Ref<ScrollHandle>;
  /** The room to keep between the focused field and the keyboard. */
  bottomOffset?: number;
};
