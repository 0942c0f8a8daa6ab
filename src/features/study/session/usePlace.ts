import { useState } from 'react';

/** What takes the focus when an item arrives: its answer field, the item itself, or nothing. */
export type ArrivalFocus = 'field' | 'item' | null;

type Place = {
  index: number;
  /** Until the student moves, the place is the one that the service named. */
  resumes: boolean;
  isFinished: boolean;
  /** Rises whenever an item comes on screen anew, even the same one. */
  arrivals: number;
  arrivalFocus: ArrivalFocus;
};

type Surroundings = {
  total: number;
  /** Null while the list isn't there. */
  start: number | null;
  topics: readonly string[];
  isFocused: boolean;
  keepsAnswerOnReturn: boolean;
};

const OPENING: Place = { index: 0, resumes: true, isFinished: false, arrivals: 0, arrivalFocus: null };

const arriveAt = (index: number, place: Place, arrivalFocus: ArrivalFocus): Place => ({
  index,
  resumes: false,
  isFinished: false,
  arrivals: place.arrivals + 1,
  arrivalFocus,
});

/** Where in its list a session stands. Other topics start at the first item; a return to the screen resumes. */
export function usePlace({ total, start, topics, isFocused, keepsAnswerOnReturn }: Surroundings) {
  const [place, setPlace] = useState(OPENING);
  const index = place.resumes && start !== null ? start : place.index;
  const position = index < total ? index : 0;

  const topicKey = [...topics].sort().join('|');
  const [seen, setSeen] = useState({ topicKey, isFocused });
  if (topicKey !== seen.topicKey || isFocused !== seen.isFocused) {
    setSeen({ topicKey, isFocused });
    if (isFocused && !seen.isFocused) {
      const arrivals = keepsAnswerOnReturn ? place.arrivals : place.arrivals + 1;
      setPlace({ ...OPENING, index: position, arrivals });
    } else if (topicKey !== seen.topicKey) {
      setPlace(arriveAt(0, place, null));
    }
  }

  return {
    position,
    isFinished: place.isFinished,
    arrivals: place.arrivals,
    arrivalFocus: place.arrivalFocus,
    /** Wraps at both ends. */
    move: (step: 1 | -1, focus: ArrivalFocus = 'item') =>
      setPlace((before) => arriveAt((position + step + total) % total, before, focus)),
    /** `focus` is for the first item of the next round. */
    finish: (focus: ArrivalFocus = 'item') =>
      setPlace((before) => ({ ...before, isFinished: true, arrivalFocus: focus })),
    startOver: () => setPlace((before) => arriveAt(0, before, before.arrivalFocus)),
  };
}
