import { openLink } from '@/platform/otherApps/links';

/** Starts a mail in the user's mail app. */
export function composeMail(to: string, subject: string): Promise<void> {
  return openLink(`mailto:${to}?subject=${encodeURIComponent(subject)}`);
}
