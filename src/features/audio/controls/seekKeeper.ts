const PATIENCE = { holdMs: 1500, caughtUpMs: 1000 };

export type SeekMethod = 'scrubber' | 'skip_back' | 'skip_forward';
/** Answers whether the player accepted the seek. */
export type OnSeek = (position: number, method: SeekMethod) => boolean | Promise<boolean>;
/** A seek that the owner made by itself. A new object announces a new one. */
export type AppliedSeek = { position: number };
export type PlayerReport = { currentTime: number; isPlaying: boolean; appliedSeek?: AppliedSeek | null };

type Show = (position: number, options?: { glide: boolean }) => void;

/**
 * Decides where the knob stands. It jumps to where the user asked for at once, and stays there until the player has
 * caught up, so that late reports of the old position never pull it back.
 */
export function createSeekKeeper(show: Show, first: PlayerReport, { holdMs, caughtUpMs } = PATIENCE) {
  let reported = first;
  let isScrubbing = false;
  // Each seek has an object of its own, by which a late answer or timer knows that it has been overtaken.
  let held: { target: number } | undefined;
  let holdTimer: ReturnType<typeof setTimeout> | undefined;

  function dropTarget() {
    clearTimeout(holdTimer);
    held = undefined;
  }

  /** Answers the way to give this seek up, which does nothing once it is settled or overtaken. */
  function hold(target: number) {
    dropTarget();
    const seek = (held = { target });
    const snapBack = () => {
      if (held !== seek) return;
      dropTarget();
      show(reported.currentTime);
    };
    show(target);
    holdTimer = setTimeout(snapBack, holdMs);
    return snapBack;
  }

  return {
    follow(report: PlayerReport) {
      const newSeek = report.appliedSeek !== reported.appliedSeek && report.appliedSeek;
      reported = report;
      if (isScrubbing) return;
      if (newSeek) hold(newSeek.position);
      if (held && Math.abs(report.currentTime - held.target) > caughtUpMs) return;
      dropTarget();
      show(report.currentTime, { glide: report.isPlaying });
    },

    startScrub() {
      isScrubbing = true;
      dropTarget();
    },

    cancelScrub() {
      isScrubbing = false;
      show(reported.currentTime);
    },

    async commit(target: number, method: SeekMethod, onSeek: OnSeek) {
      if (method === 'scrubber') isScrubbing = false;
      const snapBack = hold(target);
      try {
        if (!(await onSeek(target, method))) snapBack();
      } catch (error) {
        console.error('ERROR - seeking playback:', error);
        snapBack();
      }
    },

    dropTarget,
  };
}
