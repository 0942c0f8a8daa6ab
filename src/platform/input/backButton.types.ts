/** Answers true to consume the press, false to pass it to the handler below. */
export type BackHandler = () => boolean;

export type BackHandlerOptions = {
  /** For the handler that pops the screen stack: it is asked last, whenever it was added, and never for Escape. */
  lowest?: boolean;
  /** For a step back within a screen, which Escape is not meant for. */
  ignoresEscape?: boolean;
};

/** The handler added last is asked first. Gives the function that removes it. */
export type AddBackHandler = (handler: BackHandler, options?: BackHandlerOptions) => () => void;
