/** Runs writes one after another, each once the one before has settled; callers learn of failures. */
export function makeOrderedWrites() {
  let last: Promise<unknown> = Promise.resolve();
  return (write: () => Promise<void>): Promise<void> => {
    const written = last.then(write);
    last = written.catch(() => undefined);
    return written;
  };
}
