type StreamingMock<Event> = { mockResolvedValueOnce: (events: AsyncIterable<Event>) => unknown };

/** Answers the next call of a faked procedure with a stream, and gives the function that feeds it. An error breaks it. */
export function feedNextCall<Event extends object>(procedure: StreamingMock<NoInfer<Event>>) {
  const queue: (Event | Error)[] = [];
  let wake = () => {};

  async function* events() {
    for (;;) {
      const next = queue.shift();
      if (next instanceof Error) throw next;
      if (next) yield next;
      else await new Promise<void>((resolve) => (wake = resolve));
    }
  }

  procedure.mockResolvedValueOnce(events());
  return (...news: typeof queue) => {
    queue.push(...news);
    wake();
  };
}
