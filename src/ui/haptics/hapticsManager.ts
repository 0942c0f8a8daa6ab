import { trackEvent } from '@/core/analytics/events';
import { storedSetting } from '@/core/storedSetting';
import { hapticEngine } from '@/platform/system/haptics';
import type { ImpactStyle, NotificationFeedback } from '@/platform/system/haptics.types';

export const ImpactFeedbackStyle = { Light: 'light', Medium: 'medium', Heavy: 'heavy' } as const;
export const NotificationFeedbackType = { Success: 'success', Error: 'error' } as const;

/** Every haptic goes through here, so that the user's setting holds everywhere. No operation ever rejects. */
export class HapticsManager {
  readonly setting = storedSetting('kestova-haptics-enabled', true, {
    load: 'Failed to load haptics settings:',
    save: 'Failed to save haptics enabled setting:',
  });

  isHapticsEnabled(): boolean {
    return this.setting.get();
  }

  setHapticsEnabled(enabled: boolean): Promise<void> {
    trackEvent('preference_changed', { preference: 'haptics', value: enabled });
    return this.setting.set(enabled);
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
