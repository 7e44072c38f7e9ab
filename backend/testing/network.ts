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

/**
 * Holds calls of an address back, which the phone takes for lost. `arrive` lets one of them reach the
 * server after all, as when a router sends late what it still had.
 */
export function holdBackCallsOf(path: string) {
  const realFetch = globalThis.fetch;
  const late: { arrive: () => Promise<Response> }[] = [];
  globalThis.fetch = async (input, init) => {
    if (!String(input).includes(path)) return realFetch(input, init);
    late.push({ arrive: () => realFetch(input, { ...init, signal: null }) });
    throw new TypeError('The connection was cut.');
  };
  return {
    late,
    restore: () => {
      globalThis.fetch = realFetch;
    },
  };
}
