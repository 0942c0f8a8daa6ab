import { setStringAsync } from 'expo-clipboard';

/** True when the text was copied. */
export function copyText(text: string): Promise<boolean> {
  return setStringAsync(text).catch(() => false);
}
