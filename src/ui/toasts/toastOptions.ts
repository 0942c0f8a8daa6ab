import type { IconName } from '@/ui/icons/iconMap';

export type ToastAction = { label: string; onPress: () => void };

export type ToastOptions = {
  type: 'success' | 'error';
  title: string;
  message?: string;
  /** Milliseconds until the toast leaves by itself. */
  duration?: number;
  action?: ToastAction;
  /** The failure behind the toast. It is reported to analytics and never shown. */
  apiError?: unknown;
};

export type BannerContent = Pick<ToastOptions, 'title' | 'message' | 'duration' | 'action'> & { icon: IconName };

const ICONS = { success: 'done-badge', error: 'error' } as const;

export function toastBannerContent({ type, title, message, duration, action }: ToastOptions): BannerContent {
  return { icon: ICONS[type], title, message, duration, action };
}

/** What a screen reader says for a toast. */
export function spokenText({ title, message }: Pick<ToastOptions, 'title' | 'message'>): string {
  return message ? `${title}. ${message}` : title;
}
