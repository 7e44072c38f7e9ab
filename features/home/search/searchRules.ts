/** The groups of what can be found, in the order in which they are shown. */
export const SEARCH_GROUPS = ['Students', 'Classes', 'Assessments', 'At-Risk Flags'] as const;

export type SearchGroup = (typeof SEARCH_GROUPS)[number];
export type SearchFilterValue = 'All' | SearchGroup;

/** Text as it is compared: without accents, case and punctuation, and with "G 07" as "grade7". */
export function normalizeSearch(text: string): string {
  return text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim()
    .replace(/\b(?:grade|g) *([0-9]{1,2})\b/g, (_match, digits) => `grade${Number(digits)}`);
}

const isGradeToken = (word: string) => /^grade[0-9]+$/.test(word);

/** What was asked last, as it is compared: each letter asks every record. */
let last = { query: '', words: [] as string[], digits: '' };

function prepare(query: string): typeof last {
  if (last.query === query) return last;
  const isNumber = /^[0-9\s\p{Pd}]+$/u.test(query);
  last = {
    query,
    words: normalizeSearch(query).split(' ').filter(Boolean),
    digits: isNumber ? query.replace(/[\s\p{Pd}]+/gu, '') : '',
  };
  return last;
}

/** Whether a record, with its terms in normal form, answers what the teacher typed. */
export function matchesSearch(record: { terms: string; lrn?: string }, query: string): boolean {
  const { words, digits } = prepare(query);
  if (words.length === 0) return false;
  if (record.lrn && digits) return record.lrn.includes(digits);
  return words.every((word) =>
    isGradeToken(word) ? record.terms.split(/\s+/).includes(word) : record.terms.includes(word),
  );
}
