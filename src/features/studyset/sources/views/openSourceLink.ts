import { openLink } from '@/platform/otherApps/links';

export function openSourceLink(url: string) {
  return openLink(url).catch((error) => console.warn('WARN - opening source link:', error));
}
