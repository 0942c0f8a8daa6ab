import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { EDITOR_KINDS } from '@/features/editors/editorKinds';
import { FormFields, type FormProps } from '@/features/editors/form/FormFields';
import { SPACE } from '@/ui/theme/tokens';

/** Room for the ring of a focused input, which the editor would clip. */
const RING = SPACE.xxs;

/** Unfolds inside an item's card, and vanishes at once. */
export function InlineEditor(props: FormProps) {
  const { method, form } = props;
  const { inlineHeight } = EDITOR_KINDS[method];
  const [contentHeight, setContentHeight] = useState(inlineHeight);
  const height = Math.min(contentHeight, inlineHeight);
  const unfolded = useSharedValue(0);
  const opacity = useSharedValue(0);
  const opening = useAnimatedStyle(() => ({ height: height * unfolded.get(), opacity: opacity.get() }));

  useEffect(() => {
    const easing = method === 'quiz' ? Easing.out(Easing.quad) : Easing.inOut(Easing.ease);
    unfolded.set(withTiming(1, { duration: 300, easing }));
    opacity.set(withDelay(50, withTiming(1, { duration: 250, easing })));
  }, [method, unfolded, opacity]);

  return (
    <Animated.View style={[styles.window, opening]}>
      <ScrollView
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={(_, measured) => setContentHeight(measured)}
        contentContainerStyle={[styles.fields, form.options.length === 0 && { minHeight: inlineHeight }]}
      >
        <FormFields {...props} place="card" />
      </ScrollView>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  window: { margin: -RING, overflow: 'hidden' },
  fields: { gap: SPACE.md, padding: RING },
});
