/** "+639" and nine digits for a Philippine mobile number in any usual form, else the text as typed. */
export function normalisePhMobile(text: string): string {
  const digits = /^(?:\+63|63|0)?(9[0-9]{9})$/.exec(text.replace(/[\s()-]/g, ''))?.[1];
  return digits ? `+63${digits}` : text.trim();
}
