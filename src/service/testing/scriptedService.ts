/** What a request meets: an answer, or a failure without one. */
export type Reply = () => Response | Promise<Response>;

export const json =
  (body: unknown, status = 200): Reply =>
  () =>
    Response.json(body, { status });
export const refusal = (status: number, errorCode = 'SERVER_ERROR') => json({ status: 'error', errorCode }, status);
export const page =
  (status: number, text: string, type = 'text/html'): Reply =>
  () =>
    new Response(text, { status, headers: { 'Content-Type': type } });
export const noAnswer =
  (message = 'Network request failed'): Reply =>
  () =>
    Promise.reject(new Error(message));

/** An event stream with ids from `firstId`. After its events it ends, breaks or falls silent. */
export function eventStream(events: object[], then: 'ends' | 'breaks' | 'hangs' = 'ends', firstId = 1): Reply {
  return () => {
    const frames = events.map((event, index) => `id: ${firstId + index}\ndata: ${JSON.stringify(event)}\n\n`);
    const body = new ReadableStream<Uint8Array>({
      start(controller) {
        for (const frame of frames) controller.enqueue(new TextEncoder().encode(frame));
        if (then === 'ends') controller.close();
        if (then === 'breaks') setTimeout(() => controller.error(new Error('Connection reset')), 10);
      },
    });
    return new Response(body, { headers: { 'Content-Type': 'text/event-stream' } });
  };
}

/** Answers requests in order, repeating the last reply. Gives the list in which the requests are noted. */
export function scriptService(...replies: [Reply, ...Reply[]]) {
  const requests: (Request & { sentAt: number })[] = [];
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
    const reply = replies[requests.length] ?? replies.at(-1) ?? replies[0];
    const request = input instanceof Request ? input : new Request(input, init);
    requests.push(Object.assign(request, { sentAt: Date.now() }));
    return reply();
  });
  return requests;
}
