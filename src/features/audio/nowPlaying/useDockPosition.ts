import { useEffect, useRef, useState } from 'react';
import type { DockPosition } from '@/features/audio/nowPlaying/dockGeometry';
import { storage } from '@/platform/storage/storage';
import { isRTL } from '@/ui/layout/direction';

const KEY = 'floating_playback_indicator_position';
/** Above whatever screens pin to their bottom: buttons, inputs, and the camera's subjects. */
const DEFAULT: DockPosition = { side: isRTL ? 'right' : 'left', bottom: 240 };

/** Where the user last left the card. It is a ref, since a drag has put the card there already. */
export function useDockPosition() {
  const positionRef = useRef(DEFAULT);
  const [isLoaded, setIsLoaded] = useState(false);

  useEffect(() => {
    storage
      .get(KEY)
      .then((stored) => (positionRef.current = stored ?? DEFAULT))
      .catch((error) => console.error('ERROR - loading dock position:', error))
      .finally(() => setIsLoaded(true));
  }, []);

  function savePosition(position: DockPosition) {
    positionRef.current = position;
    storage.set(KEY, position).catch((error) => console.error('ERROR - saving dock position:', error));
  }

  return { positionRef, isLoaded, savePosition };
}
