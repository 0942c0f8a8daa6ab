import { useSyncExternalStore } from 'react';
import { trackInterfaceEvent } from '@/shell/analytics/events';
import { audioManager } from '@/study/sound/audioManager';

function setSoundEnabled(enabled: boolean) {
  trackInterfaceEvent('preference_changed', { preference: 'sound_effects', value: enabled });
  return audioManager.setSoundEnabled(enabled);
}

export function useSoundEffects() {
  return { soundEnabled: useSyncExternalStore(audioManager.subscribe, audioManager.isSoundEnabled), setSoundEnabled };
}
