/** Runs work piece after piece, each once the one before has settled; callers learn of failures. */
export function makeOrderedWork() {
  let last: Promise<unknown> = Promise.resolve();
  return function inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
    const result = last.then(work);
    last = result.catch(() => undefined);
    return result;
  };
}
