import { hapticEngine } from '@/platform/haptics';
import type { ImpactStyle, NotificationFeedback } from '@/platform/haptics.types';
import { storage } from '@/platform/storage';
import { trackInterfaceEvent } from '@/shell/analytics/events';

export const ImpactFeedbackStyle = { Light: 'light', Medium: 'medium', Heavy: 'heavy' } as const;
export const NotificationFeedbackType = { Success: 'success', Error: 'error' } as const;

const SETTING_KEY = 'kestova-haptics-enabled';

/** Every haptic goes through here, so that the user's setting holds everywhere. No operation ever rejects. */
export class HapticsManager {
  private storedSetting = true;
  /** A choice made since the start outranks a stored setting that is read after it. */
  private choice: boolean | undefined;

  constructor() {
    void this.loadSettings();
  }

  async loadSettings(): Promise<void> {
    try {
      this.storedSetting = (await storage.get(SETTING_KEY)) ?? true;
    } catch (error) {
      console.warn('Failed to load haptics settings:', error);
    }
  }

  isHapticsEnabled(): boolean {
    return this.choice ?? this.storedSetting;
  }

  async setHapticsEnabled(enabled: boolean): Promise<void> {
    this.choice = enabled;
    trackInterfaceEvent('preference_changed', { preference: 'haptics', value: enabled });
    try {
      await storage.set(SETTING_KEY, enabled);
    } catch (error) {
      console.warn('Failed to save haptics enabled setting:', error);
    }
  }

  impactAsync(style: ImpactStyle = ImpactFeedbackStyle.Medium): Promise<void> {
    return this.play('impact', () => hapticEngine.impact(style));
  }

  notificationAsync(type: NotificationFeedback = NotificationFeedbackType.Success): Promise<void> {
    return this.play('notification', () => hapticEngine.notification(type));
  }

  selectionAsync(): Promise<void> {
    return this.play('selection', () => hapticEngine.selection());
  }

  private async play(kind: string, feedback: () => Promise<void>) {
    if (!this.isHapticsEnabled()) return;
    try {
      await feedback();
    } catch (error) {
      console.warn(`Failed to trigger ${kind} haptic:`, error);
    }
  }
}

export const hapticsManager = new HapticsManager();

export const impactAsync = (style?: ImpactStyle) => hapticsManager.impactAsync(style);
export const notificationAsync = (type?: NotificationFeedback) => hapticsManager.notificationAsync(type);
export const selectionAsync = () => hapticsManager.selectionAsync();
