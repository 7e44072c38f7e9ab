/** The grade levels offered to a new school. */
export const SUGGESTED_GRADE_LEVELS = [7, 8, 9, 10, 11, 12].map((grade) => ({
  name: `Grade ${grade}`,
  sortOrder: grade,
}));

/** The initials of a school's name, or the empty text when they make no abbreviation. */
export function suggestAbbreviation(name: string): string {
  const initials = name
    .replace(/[^A-Za-z ]/g, '')
    .split(/\s+/)
    .map((word) => word.charAt(0).toUpperCase())
    .join('')
    .slice(0, 12);
  return initials.length >= 2 ? initials : '';
}
