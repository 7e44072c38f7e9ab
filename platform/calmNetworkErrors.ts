const NETWORK_ERROR = /^(Failed to fetch|Network request failed)$/;

const isNetworkError = (logged: unknown) =>
  logged instanceof Error && NETWORK_ERROR.test(logged.message);

/**
 * Development builds show what is logged as an error in a red bar above the page's buttons. The
 * backend's client logs each call without a connection so, which is how a teacher often works.
 */
export function calmNetworkErrors(): void {
  const { error } = console;
  console.error = (...logged) =>
    logged.some(isNetworkError) ? console.info(...logged) : error(...logged);
}
