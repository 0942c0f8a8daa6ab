import type { ReactNode } from 'react';
import { useTabletSize } from '@/features/onboarding/controls/useTabletSize';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';

/** Lets a table, which can call no hook, hold a drawing that grows on tablets. */
export function ScaledIcon({ size, children }: { size: number; children: (scaledSize: number) => ReactNode }) {
  return children(useTabletSize()(size));
}

export function toy(name: IconName, size: number = ICON_SIZE.feature) {
  return <ScaledIcon size={size}>{(scaled) => <KestovaIcon name={name} size={scaled} />}</ScaledIcon>;
}
