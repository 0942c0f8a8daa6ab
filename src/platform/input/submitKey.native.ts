import type { TextInputProps } from 'react-native';

/** The props of a field of several lines whose submit key acts, and leaves the field focused. */
export function submitKeyProps(submit: () => void): TextInputProps {
  return { submitBehavior: 'submit', returnKeyType: 'send', onSubmitEditing: submit };
}
