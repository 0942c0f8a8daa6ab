import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useState, useSyncExternalStore } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { createListeners } from '@/core/createListeners';
import { isRouteFocusedBeneathSheets } from '@/ui/focus/isRouteFocusedBeneathSheets';
import { useRootNavigationState } from '@/ui/focus/useRootNavigationState';

/** In the window's coordinates. `middle` is its distance from the top. */
export type HeaderRoom = { x: number; width: number; middle: number };

const LEAST_TITLE_WIDTH = 120;

const { subscribe, notify } = createListeners();
let rooms: readonly HeaderRoom[] = [];
let taken = 0;

function offer(room: HeaderRoom) {
  rooms = [...rooms, room];
  notify();
  return () => {
    rooms = rooms.filter((each) => each !== room);
    notify();
  };
}

/** The part of the front screen's header that takes no touches, for what floats above the screens. */
export function useHeaderRoom() {
  return useSyncExternalStore(subscribe, () => rooms.at(-1));
}

/** For whoever rests at the end of that room. Answers the way to leave it. */
export function takeHeaderRoom(width: number) {
  const set = (value: number) => {
    taken = value;
    notify();
  };
  set(width);
  return () => set(0);
}

/**
 * Offers the view that takes the handler, a child of a bar at the window's top, while its screen is in front. What is taken of
 * it is an inset of the title's, or hides it where too little would be left to read.
 */
export function useOfferedRoom() {
  const route = use(NavigationRouteContext);
  const isInFront = useRootNavigationState((state) => !!route && isRouteFocusedBeneathSheets(state, route.key));
  const [room, setRoom] = useState<HeaderRoom>();
  useEffect(() => (isInFront && room ? offer(room) : undefined), [isInFront, room]);

  const takenWidth = useSyncExternalStore(subscribe, () => taken);

  const isTitleHidden = !!room && takenWidth > 0 && room.width - takenWidth < LEAST_TITLE_WIDTH;

  return {
    offerRoom: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      setRoom({ x: layout.x, width: layout.width, middle: layout.y + layout.height / 2 }),
    titleInset: isTitleHidden ? 0 : takenWidth,
    isTitleHidden,
  };
}
