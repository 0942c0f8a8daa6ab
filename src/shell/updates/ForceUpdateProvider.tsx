import { createContext, use, useEffect, useState, type ReactNode } from 'react';
import { onReturnToForeground } from '@/platform/system/appState';
import { createUpdatePrompts } from '@/shell/updates/updatePrompts';

type ForceUpdate = { checkForUpdates: () => Promise<void> };

const ForceUpdateContext = createContext<ForceUpdate | undefined>(undefined);

/** Checks the installed version once, and brings a required update back up whenever the user returns. */
export function ForceUpdateProvider({ children }: { children: ReactNode }) {
  const [{ checkForUpdates, insistIfForced }] = useState(createUpdatePrompts);

  useEffect(() => {
    void checkForUpdates();
    return onReturnToForeground(insistIfForced);
  }, [checkForUpdates, insistIfForced]);

  return <ForceUpdateContext value={{ checkForUpdates }}>{children}</ForceUpdateContext>;
}

export function useForceUpdate(): ForceUpdate {
  const value = use(ForceUpdateContext);
  if (!value) throw new Error('useForceUpdate must be used within a ForceUpdateProvider');
  return value;
}
