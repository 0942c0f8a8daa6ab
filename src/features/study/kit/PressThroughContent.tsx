import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { FormattedContent, type FormattedContentProps } from '@/ui/richText/FormattedContent';

/** Code blocks and tables don't wrap, nor does a wide fraction. */
const MAY_SCROLL_SIDEWAYS = /\$.*\$|\\[([]|```|\|\s*:?-/s;

/** Rich text inside a control. It leaves touches to the control, unless a part of it may have to be scrolled. */
export function PressThroughContent({ style, ...props }: FormattedContentProps & { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[style, !MAY_SCROLL_SIDEWAYS.test(props.content) && styles.untouchable]}>
      <FormattedContent {...props} />
    </View>
  );
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
