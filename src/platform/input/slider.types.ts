/**
 * Props that let a keyboard or a screen reader move a slider: forwards by 1, backwards by -1. A keyboard also has keys
 * that go to either end.
 */
export type SliderProps = (onStep: (direction: 1 | -1) => void, onEnd: (direction: 1 | -1) => void) => object;
