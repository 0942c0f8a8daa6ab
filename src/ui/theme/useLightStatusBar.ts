import { useEffect } from 'react';
import { setStatusBarStyle } from '@/platform/system/statusBar';
import { useIsDark } from '@/ui/theme/useTheme';

/** Over a dark or coloured ground the status bar is light in either theme. */
export function useLightStatusBar(isOverDarkGround: boolean) {
  const isDark = useIsDark();

  useEffect(() => {
    if (!isOverDarkGround) return;
    // A frame later, or the theme's own effect would undo it when the device turns light.
    const frame = requestAnimationFrame(() => setStatusBarStyle('light-content'));
    return () => {
      cancelAnimationFrame(frame);
      setStatusBarStyle(isDark ? 'light-content' : 'dark-content');
    };
  }, [isOverDarkGround, isDark]);
}
