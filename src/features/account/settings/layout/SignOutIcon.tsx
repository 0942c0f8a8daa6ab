import { ThemedKestovaIcon } from '@/ui/icons/KestovaIcon';

export function SignOutIcon({ size }: { size: number }) {
  return <ThemedKestovaIcon light="log-out-graphite" dark="log-out-silver" size={size} />;
}
