import { SUBJECT_OPTIONS, type Subject } from '@/features/solve/subjects/subjects';
import { isRTL } from '@/ui/layout/direction';

const CENTRING_MS = { animated: 400, instant: 50 };
/** A strip that has reported no movement for this long is at rest. */
const REST_MS = 150;
const FLING_SPEED = 0.2;

export type StripLayout = { width: number; edgeSpace: number; gap: number };
export type ItemWidths = Partial<Record<Subject, number>>;
/** For each subject, the scroll offset that puts it in the middle. */
export type Stops = Record<Subject, number>;

/** Goes by widths, since a browser doesn't report an item that only moved. Null until all are known. */
export function stopsOf(widths: ItemWidths, { width, edgeSpace, gap }: StripLayout): Stops | null {
  const stops = {} as Stops;
  let left = edgeSpace;
  for (const subject of isRTL ? [...SUBJECT_OPTIONS].reverse() : SUBJECT_OPTIONS) {
    const itemWidth = widths[subject];
    if (!itemWidth) return null;
    stops[subject] = left + itemWidth / 2 - width / 2;
    left += itemWidth + gap;
  }
  return stops;
}

/** A tie goes to the earlier subject. */
function nearestSubject(stops: Stops, offset: number): Subject {
  const distance = (subject: Subject) => Math.abs(stops[subject] - offset);
  return SUBJECT_OPTIONS.reduce((best, subject) => (distance(subject) < distance(best) ? subject : best));
}

export type Strip = {
  stops: Stops | null;
  selected: Subject;
  /** Only a live strip selects by scrolling. */
  isLive: boolean;
  onSelect: (subject: Subject) => void;
  scrollTo: (offset: number, animated: boolean) => void;
};

/** Makes a sideways list select the subject in its middle, and come to rest with that one centred. */
export function createSubjectScroll() {
  let strip: Strip | undefined;
  let offset = 0;
  /** `coasting` is movement without a finger: a fling, a wheel, the arrow keys. */
  let motion: 'resting' | 'dragging' | 'coasting' | 'centring' = 'resting';
  let centringEndsAt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function move(next: typeof motion, then?: { after: number; run: () => void }) {
    motion = next;
    clearTimeout(timer);
    if (then) timer = setTimeout(then.run, then.after);
  }

  const rest = () => move('resting');
  const coast = () => move('coasting', { after: REST_MS, run: settle });

  function centre(subject: Subject, animated: boolean) {
    if (!strip?.stops) return rest();
    const after = animated ? CENTRING_MS.animated : CENTRING_MS.instant;
    centringEndsAt = Date.now() + after;
    move('centring', { after, run: rest });
    strip.scrollTo(strip.stops[subject], animated);
  }

  function select(subject: Subject) {
    if (!strip || subject === strip.selected) return;
    strip = { ...strip, selected: subject };
    strip.onSelect(subject);
  }

  function settle() {
    if (!strip?.stops || !strip.isLive) return rest();
    centre(nearestSubject(strip.stops, offset), true);
  }

  return {
    update: (latest: Strip) => void (strip = latest),
    /** A browser still reports the end of a scroll once the strip has gone, and then as offset 0. */
    stop: () => {
      rest();
      strip = undefined;
    },

    scrolled: (to: number) => {
      offset = to;
      if (motion === 'centring') {
        // A browser's smooth scrolling takes as long as it likes.
        return move('centring', { after: Math.max(REST_MS, centringEndsAt - Date.now()), run: rest });
      }
      if (!strip?.stops || !strip.isLive) return;
      select(nearestSubject(strip.stops, offset));
      if (motion !== 'dragging') coast();
    },
    dragStarted: () => move('dragging'),
    dragEnded: (speed: number) => {
      if (Math.abs(speed) < FLING_SPEED) settle();
      else coast();
    },
    flingEnded: () => {
      if (motion === 'coasting') settle();
    },
    pressed: (subject: Subject) => {
      if (subject === strip?.selected) return;
      select(subject);
      centre(subject, true);
    },
    /** Leaves a moving strip alone. */
    recentre: () => {
      if (strip && motion === 'resting') centre(strip.selected, false);
    },
  };
}
