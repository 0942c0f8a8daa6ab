import { Alert } from 'react-native';
import type { ShowAlert } from '@/platform/view/alert.types';

let withdrawals = 0;

export const showAlert: ShowAlert = (title, message, buttons, options) => {
  if (!buttons || buttons.length < 2) return Alert.alert(title, message, buttons, options);
  const askedAt = withdrawals;
  const choices = buttons.map((button) => ({
    ...button,
    onPress: () => askedAt === withdrawals && button.onPress?.(),
  }));
  Alert.alert(title, message, choices, options);
};

/** The system's alert can't be closed from here, but none of its choices does anything from now on. */
export function withdrawQuestions() {
  withdrawals++;
}
