/** A date such as "2026-09-14", or a school year, that no line ends within. */
export const unbroken = (label: string) => label.replaceAll('-', '\u2060-\u2060');
