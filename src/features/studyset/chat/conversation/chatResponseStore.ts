import { createListeners } from '@/core/createListeners';
import { createChatStreamBuffer } from '@/service/streams/streamBuffers';

export type ChatResponseStore = ReturnType<typeof createChatResponseStore>;

/** The growing text of one reply. Only that reply's row listens, so nothing else is drawn again while it grows. */
export function createChatResponseStore() {
  const { subscribe, notify } = createListeners();
  let text = '';
  const { append, finish, cancel } = createChatStreamBuffer((slice) => {
    text += slice;
    notify();
  });

  return {
    getSnapshot: () => text,
    subscribe,
    append,
    cancel,
    /** Answers the whole text. */
    finish() {
      finish();
      return text;
    },
  };
}
