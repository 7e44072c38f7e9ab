/**
 * Picks up to two initials for a person or a school. Names are split into words and words into
 * letters and numbers, so punctuation never becomes an initial. Whatever was picked is joined in
 * capitals, and this mark stands in when nothing was.
 */
const NO_INITIALS = '?';

const SKIPPED_IN_SCHOOL_NAMES = ['of', 'the', 'and', 'for', 'at', '&'];

/** Initials of a name written in either order: "Ana Reyes" and "Reyes, Ana" both give AR. */
export function initialsOf(name: string): string {
  const comma = name.trim().indexOf(',');
  // At 0 there is no last name before the comma, so ", Ana" is read as plain words.
  if (comma > 0) {
    const last = lettersOf(name.trim().slice(0, comma))[0];
    // With nothing after the comma the word is undefined, which lettersOf takes as an empty text;
    // "Reyes," then goes on to the plain reading and gives R.
    const first = lettersOf(wordsOf(name.trim().slice(comma + 1))[0])[0];
    if (first && last) {
      return (first + last).toUpperCase();
    }
  }
  const words = wordsOf(name);
  // Middle words are passed over: "Ana Maria Reyes" gives AR.
  const ends = words.length > 1 ? [words[0], words[words.length - 1]] : words;
  return initialsFrom(ends.map((word) => lettersOf(word)[0]));
}

export function personInitials(firstName: string, lastName: string): string {
  return initialsFrom([lettersOf(firstName)[0], lettersOf(lastName)[0]]);
}

/**
 * Words without letters must go before two are picked, or the dash in "- Sta. Ana" would take the
 * first place.
 */
export function organisationInitials(name: string): string {
  const words = wordsOf(name)
    .filter((word) => !SKIPPED_IN_SCHOOL_NAMES.includes(word.toLowerCase()))
    .map(lettersOf)
    .filter((letters) => letters.length > 0);
  const [first = [], second] = words;
  return initialsFrom(second ? [first[0], second[0]] : first.slice(0, 2));
}

function initialsFrom(letters: (string | undefined)[]): string {
  return letters.join('').toUpperCase() || NO_INITIALS;
}

function wordsOf(text: string): string[] {
  return text.split(/\s+/).filter(Boolean);
}

/** Letters and numbers of any script, as whole characters. */
function lettersOf(text = ''): string[] {
  // The u flag keeps characters beyond 16 bits whole.
  return text.match(/[\p{L}\p{N}]/gu) ?? [];
}
