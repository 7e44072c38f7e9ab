/** A date such as "2026-09-14", a school year or a range, that no line ends within. */
export const unbroken = (label: string) => label.replace(/[-–]/g, '\u2060$&\u2060');
