// Events can arrive far faster than the screen is drawn. These buffers hand them on at most once per frame.

function onceAFrame(deliver: () => void) {
  let frame: number | undefined;

  function drop() {
    if (frame !== undefined) cancelAnimationFrame(frame);
    frame = undefined;
  }

  function now() {
    drop();
    deliver();
  }

  return { drop, now, request: () => void (frame ??= requestAnimationFrame(now)) };
}

export type ChatStreamBuffer = { append: (chunk: string) => void; finish: () => void; cancel: () => void };

/** Hands on successive slices of a reply. When `finish` returns, `onText` has had every chunk. */
export function createChatStreamBuffer(onText: (text: string) => void): ChatStreamBuffer {
  const pending: string[] = [];
  let isOpen = true;
  const delivery = onceAFrame(() => {
    if (pending.length > 0) onText(pending.splice(0).join(''));
  });

  return {
    append(chunk) {
      if (!isOpen || !chunk) return;
      pending.push(chunk);
      delivery.request();
    },
    finish() {
      isOpen = false;
      delivery.now();
    },
    cancel() {
      isOpen = false;
      pending.length = 0;
      delivery.drop();
    },
  };
}

export type SolveProgressBuffer<Snapshot> = {
  push: (snapshot: Snapshot) => void;
  flush: () => void;
  cancel: () => void;
};

/** Hands on the newest snapshot only, since each holds the whole answer so far. It stays open after `flush`. */
export function createSolveProgressBuffer<Snapshot>(
  onSnapshot: (snapshot: Snapshot) => void,
): SolveProgressBuffer<Snapshot> {
  let pending: { snapshot: Snapshot } | undefined;
  let isOpen = true;
  const delivery = onceAFrame(() => {
    const taken = pending;
    pending = undefined;
    if (taken) onSnapshot(taken.snapshot);
  });

  return {
    push(snapshot) {
      if (!isOpen) return;
      pending = { snapshot };
      delivery.request();
    },
    flush: delivery.now,
    cancel() {
      isOpen = false;
      pending = undefined;
      delivery.drop();
    },
  };
}
