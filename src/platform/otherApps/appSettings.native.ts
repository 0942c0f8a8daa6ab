import { Linking } from 'react-native';

/** Opens this app's page in the system's settings. */
export function openAppSettings(): Promise<void> {
  return Linking.openSettings();
}
