import { isApiError } from '@/service/errors';

/** The keys of the wishes that no answer has come to. */
const unanswered = new Map<string, string>();

/** Sends a wish under a key. Until an answer comes, the same wish keeps it, so that nothing is made twice. */
export async function sendWish<Answer>(wish: unknown, send: (wishKey: string) => Promise<Answer>) {
  const name = JSON.stringify(wish);
  const wishKey = unanswered.get(name) ?? `${Date.now()}-${Math.random().toString(36).slice(2)}`;
  unanswered.set(name, wishKey);
  try {
    const answer = await send(wishKey);
    unanswered.delete(name);
    return answer;
  } catch (error) {
    if (isApiError(error)) unanswered.delete(name);
    throw error;
  }
}
