import { useEffect, useRef, useState } from 'react';
import type { DockPosition } from '@/features/audio/nowPlaying/dockGeometry';
import { storage } from '@/platform/storage/storage';

const KEY = 'floating_playback_indicator_position';

/** Where the user last left the card, if anywhere. It is a ref, since a drag has put the card there already. */
export function useDockPosition() {
  const positionRef = useRef<DockPosition | null>(null);
  const [isLoaded, setIsLoaded] = useState(false);
  const [isMoved, setIsMoved] = useState(false);

  useEffect(() => {
    storage
      .get(KEY)
      .then((stored) => {
        positionRef.current = stored;
        setIsMoved(!!stored);
      })
      .catch((error) => console.error('ERROR - loading dock position:', error))
      .finally(() => setIsLoaded(true));
  }, []);

  function savePosition(position: DockPosition) {
    positionRef.current = position;
    setIsMoved(true);
    storage.set(KEY, position).catch((error) => console.error('ERROR - saving dock position:', error));
  }

  return { positionRef, isLoaded, isMoved, savePosition };
}
