import { StyleSheet, type GestureResponderEvent } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { isDoubleClick, pressInProps } from '@/platform/input/pressIn';
import { Pressable, type PressableProps } from '@/ui/controls/Pressable';

type Props = Omit<PressableProps, 'onPress' | 'onPressIn' | 'style'> & {
  onPress?: () => void;
  actsOnPressIn?: boolean;
  style?: { backgroundColor: string };
};

/** Dismisses the layer that it fills, but not with the second click of the double click that opened it. */
export function Backdrop({ onPress, actsOnPressIn = false, tabIndex = -1, style, ...props }: Props) {
  const translate = useTranslate();
  const dismiss = () => onPress?.();
  const early = actsOnPressIn ? pressInProps(dismiss) : undefined;
  const unlessDouble = (act: (event: GestureResponderEvent) => void) => (event: GestureResponderEvent) => {
    if (!isDoubleClick(event)) act(event);
  };

  return (
    <Pressable
      aria-label={translate('Close')}
      tabIndex={tabIndex}
      {...props}
      {...early}
      onPressIn={early && unlessDouble(early.onPressIn)}
      onPress={unlessDouble(early?.onPress ?? dismiss)}
      style={[StyleSheet.absoluteFill, styles.backdrop, tabIndex < 0 && styles.ringless, style]}
    />
  );
}

const styles = StyleSheet.create({
  backdrop: { cursor: 'auto', outlineOffset: -4 },
  ringless: { outlineStyle: 'solid', outlineWidth: 0 },
});
