/** Lets only the newest request show its answer, and only during the visit in which it began. */
export function createRequestGuard() {
  let counter = 0;
  let isOpen = false;

  return {
    /** Answers the way to ask whether this request is still current. */
    begin() {
      const id = ++counter;
      return () => isOpen && id === counter;
    },
    open() {
      isOpen = true;
      counter++;
    },
    close() {
      isOpen = false;
    },
  };
}
