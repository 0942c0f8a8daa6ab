import { useSyncExternalStore } from 'react';
import { trackEvent } from '@/core/analytics/events';
import { storedSetting } from '@/core/storedSetting';

/** The app-wide switch for the answer sounds. */
export const soundSetting = storedSetting('kestova-sound-enabled', true, {
  load: 'Failed to load audio settings:',
  save: 'Failed to save sound enabled setting:',
});

function setSoundEnabled(enabled: boolean) {
  trackEvent('preference_changed', { preference: 'sound_effects', value: enabled });
  return soundSetting.set(enabled);
}

export function useSoundEffects() {
  return { soundEnabled: useSyncExternalStore(soundSetting.subscribe, soundSetting.get), setSoundEnabled };
}
