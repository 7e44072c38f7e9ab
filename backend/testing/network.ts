/** Lets calls of an address reach the server, whose answers never come back. */
export function loseAnswerOf(path: string) {
  const realFetch = globalThis.fetch;
  globalThis.fetch = async (input, init) => {
    const answer = await realFetch(input, init);
    if (!String(input).includes(path)) return answer;
    await answer.arrayBuffer();
    throw new TypeError('The connection was cut.');
  };
  return {
    restore: () => {
      globalThis.fetch = realFetch;
    },
  };
}
