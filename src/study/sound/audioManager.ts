import { storage } from '@/platform/storage';
import { createListeners } from '@/ui/createListeners';

const SETTING_KEY = 'kestova-sound-enabled';

/** Holds the app-wide switch for the answer sounds. No operation ever rejects. */
export class AudioManager {
  private readonly listeners = createListeners();
  private storedSetting = true;
  /** A choice made since the start outranks a stored setting that is read after it. */
  private choice: boolean | undefined;

  constructor() {
    void this.loadSettings();
  }

  readonly subscribe = this.listeners.subscribe;

  readonly isSoundEnabled = () => this.choice ?? this.storedSetting;

  async loadSettings(): Promise<void> {
    try {
      this.storedSetting = (await storage.get(SETTING_KEY)) ?? true;
      this.listeners.notify();
    } catch (error) {
      console.warn('Failed to load audio settings:', error);
    }
  }

  async setSoundEnabled(enabled: boolean): Promise<void> {
    this.choice = enabled;
    this.listeners.notify();
    try {
      await storage.set(SETTING_KEY, enabled);
    } catch (error) {
      console.warn('Failed to save sound enabled setting:', error);
    }
  }
}

export const audioManager = new AudioManager();
