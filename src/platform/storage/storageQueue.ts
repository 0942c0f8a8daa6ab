/** Runs operations one after another, so that a clear always sees the save before it. A failure is logged and answers null. */
export function createStorageQueue() {
  let chain: Promise<unknown> = Promise.resolve();

  return <Result>(failureLine: string, operation: () => Promise<Result>) => {
    const result = chain.then(operation).catch((error: unknown) => {
      console.error(failureLine, error);
      return null;
    });
    chain = result;
    return result;
  };
}
