/** A school year such as "2026-2027" that no line ends within. */
export const unbroken = (label: string) => label.replaceAll('-', '\u2060-\u2060');
