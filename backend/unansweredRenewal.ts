const listeners = new Set<() => void>();

/**
 * Calls the listener when the server that renews expired tokens can't be reached. The client goes on
 * trying for half a minute before it says so itself.
 */
export function onUnansweredRenewal(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export function noticeUnansweredRenewals(call: typeof fetch): typeof fetch {
  return async (input, init) => {
    try {
      return await call(input, init);
    } catch (error) {
      if (String(input).includes('grant_type=refresh_token')) {
        for (const listener of listeners) listener();
      }
      throw error;
    }
  };
}
