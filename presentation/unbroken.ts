/** What has hyphens, as a date, a school year or "mag-aaral", in a form that no line ends within. */
export const unbroken = (text: string) => text.replace(/(\S)([-–])(?=\S)/g, '$1\u2060$2\u2060');
