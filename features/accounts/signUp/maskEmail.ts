/** "ana***s@example.com": enough to see which address it is. Short names stay as they are. */
export function maskEmail(address: string): string {
  const at = address.indexOf('@');
  const name = address.slice(0, at);
  if (at < 0 || name.length <= 4) return address;
  return `${name.slice(0, 3)}***${name.slice(-1)}${address.slice(at)}`;
}
