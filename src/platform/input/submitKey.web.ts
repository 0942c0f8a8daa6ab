import type { TextInputProps } from 'react-native';

/** The props of a field of several lines whose submit key acts. With Shift it begins a new line. */
export function submitKeyProps(submit: () => void): TextInputProps {
  return {
    enterKeyHint: 'send',
    onKeyPress(event) {
      const { key, shiftKey, isComposing } = event.nativeEvent as unknown as KeyboardEvent;
      if (key !== 'Enter' || shiftKey || isComposing) return;
      event.preventDefault();
      submit();
    },
  };
}
