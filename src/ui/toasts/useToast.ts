import { createContext, use } from 'react';
import type { ToastOptions } from '@/ui/toasts/toastOptions';

export type Toasts = {
  /** Answers the way to take the toast back. */
  showToast: (options: ToastOptions) => () => void;
};

export const ToastContext = createContext<Toasts | undefined>(undefined);

/** An open dialog covers these toasts: give it its own through its `toast` property. */
export function useToast(): Toasts {
  const toasts = use(ToastContext);
  if (!toasts) throw new Error('useToast must be used within a ToastProvider');
  return toasts;
}
