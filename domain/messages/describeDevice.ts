const BROWSERS = [
  ['Edg/', 'Edge'],
  ['OPR/', 'Opera'],
  ['Firefox/', 'Firefox'],
  ['Chrome/', 'Chrome'],
  ['Safari/', 'Safari'],
] as const;

const SYSTEMS = [
  ['Android', 'Android'],
  ['iPhone', 'iOS'],
  ['iPad', 'iOS'],
  ['Windows', 'Windows'],
  ['Mac OS X', 'macOS'],
  ['Macintosh', 'macOS'],
  ['CrOS', 'ChromeOS'],
  ['Linux', 'Linux'],
] as const;

/** Names the device of a user-agent text, such as "Chrome on Android"; none when it says nothing. */
export function describeDevice(userAgent: string | null | undefined): string | null {
  if (!userAgent) return null;
  if (/okhttp/i.test(userAgent)) return 'ELOM app on Android';
  if (/elom|cfnetwork|darwin/i.test(userAgent) && !/mozilla/i.test(userAgent)) return 'ELOM app';
  // Browsers name others too, and Android names Linux: the first that matches is meant.
  const find = (names: typeof BROWSERS | typeof SYSTEMS) =>
    names.find(([token]) => userAgent.includes(token))?.[1];
  const parts = [find(BROWSERS), find(SYSTEMS)].filter((part) => part !== undefined);
  return parts.length > 0 ? parts.join(' on ') : null;
}
