const TYPE_MS = 35;
const ERASE_MS = 20;
const BEFORE_STATUS_MS = 200;
const READING_MS = 2000;
const BETWEEN_LINES_MS = 400;

/** What the loading card says, and for how many milliseconds. There is no status until its row shows. */
export type LoadingFrame = { title: string; isTitleDone: boolean; status?: string; lasts: number };

/** The title types itself; then each line in turn types itself, stays and is erased, without end. */
export function* loadingFrames(title: string, lines: string[]): Generator<LoadingFrame, never> {
  for (let typed = 1; typed <= title.length; typed++) {
    yield { title: title.slice(0, typed), isTitleDone: false, lasts: TYPE_MS };
  }
  yield { title, isTitleDone: true, lasts: BEFORE_STATUS_MS };

  for (;;) {
    for (const line of lines) {
      const showing = (length: number, lasts: number) => ({
        title,
        isTitleDone: true,
        status: line.slice(0, length),
        lasts,
      });
      for (let typed = 1; typed < line.length; typed++) yield showing(typed, TYPE_MS);
      yield showing(line.length, TYPE_MS + READING_MS);
      for (let left = line.length - 1; left > 0; left--) yield showing(left, ERASE_MS);
      yield showing(0, ERASE_MS + BETWEEN_LINES_MS);
    }
  }
}
