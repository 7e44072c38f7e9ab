/**
 * Writes that follow one another, so that the last change decides what is stored. A failed write is
 * dropped: what it wrote lives on in memory, and the next write stores the whole of it again.
 */
export function makeWriteChain() {
  let last: Promise<void> = Promise.resolve();
  let stops = 0;

  return {
    append(write: () => Promise<void>) {
      const stopsBefore = stops;
      last = last.then(() => (stops === stopsBefore ? write() : undefined)).catch(() => undefined);
    },
    /** Ends when every write appended so far has. */
    settled: () => last,
    /** Drops the writes that have not begun, and waits for the one that has. */
    async stop(): Promise<void> {
      stops += 1;
      await last;
    },
  };
}
