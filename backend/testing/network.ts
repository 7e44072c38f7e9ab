/**
 * Lets calls of an address reach the server, whose answers never come back: the line is cut, or a
 * gateway answers in the server's place with the given status.
 */
export function loseAnswerOf(path: string, gatewayStatus?: number) {
  const realFetch = globalThis.fetch;
  globalThis.fetch = async (input, init) => {
    const answer = await realFetch(input, init);
    if (!String(input).includes(path)) return answer;
    await answer.arrayBuffer();
    if (gatewayStatus) return new Response('Try again later.', { status: gatewayStatus });
    throw new TypeError('The connection was cut.');
  };
  return {
    restore: () => {
      globalThis.fetch = realFetch;
    },
  };
}
