import {
  usePanGesture as useLibraryPan,
  type PanGestureActiveEvent,
  type PanGestureConfig,
} from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';

/** A drag is as fast as it was over this time. */
const MEASURED_MS = 100;
/** Moves are reported once a frame. Where two lie closer together, the first was late. */
const FRAME_MS = 16;

type Passing = { x: number; y: number; at: number };
type PanConfig = PanGestureConfig & { onUpdate?: (event: PanGestureActiveEvent) => void };

/**
 * The gesture library reads the speed of a drag off a curve fitted to its path. Where a hand stops before it lets go,
 * that curve turns back, and what was dragged would fly off against the drag. So the speed is measured here.
 */
export function usePanGesture({ onActivate, onUpdate, onDeactivate, ...config }: PanConfig) {
  const path = useSharedValue<Passing[]>([]);

  const pass = ({ translationX, translationY }: PanGestureActiveEvent) => {
    'worklet';
    const at = Date.now();
    path.set([...latePath(path.get(), at), { x: translationX, y: translationY, at }]);
  };

  return useLibraryPan({
    ...config,
    onActivate: (event) => {
      'worklet';
      path.set([]);
      pass(event);
      onActivate?.(event);
    },
    onUpdate: (event) => {
      'worklet';
      pass(event);
      onUpdate?.(event);
    },
    onDeactivate: (event) => {
      'worklet';
      onDeactivate?.({ ...event, ...speedOf(path.get(), Date.now()) });
    },
  });
}

/** The path from where the hand was when the measured time began. */
function latePath(path: Passing[], now: number) {
  'worklet';
  return path.slice(
    Math.max(
      0,
      path.findLastIndex(({ at }) => now - at >= MEASURED_MS),
    ),
  );
}

/** In points a second, at the moment `now`. */
export function speedOf(path: Passing[], now: number) {
  'worklet';
  const [from, to] = [latePath(path, now)[0], path.at(-1)];
  if (!from || !to) return { velocityX: 0, velocityY: 0 };
  const seconds = Math.min(Math.max(now - from.at, FRAME_MS), MEASURED_MS) / 1000;
  return { velocityX: (to.x - from.x) / seconds, velocityY: (to.y - from.y) / seconds };
}
