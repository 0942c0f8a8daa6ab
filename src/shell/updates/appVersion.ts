import { device } from '@/platform/system/device';

export function getCurrentAppVersion(): string {
  return device.appVersion ?? '1.0.0';
}

const components = (version: string) => version.split('.').map((component) => Number(component) || 0);

function isOlder(version: string, other: string): boolean {
  const [ours, theirs] = [components(version), components(other)];
  for (let position = 0; position < Math.max(ours.length, theirs.length); position++) {
    const difference = (ours[position] ?? 0) - (theirs[position] ?? 0);
    if (difference !== 0) return difference < 0;
  }
  return false;
}

export function isForceUpdateNeeded(current: string, minimum: string): boolean {
  return isOlder(current, minimum);
}

export function isOptionalUpdateAvailable(current: string, minimum: string, latest: string): boolean {
  return !isOlder(current, minimum) && isOlder(current, latest);
}
