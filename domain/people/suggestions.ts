export const NAME_SUFFIXES = ['Jr.', 'Sr.', 'II', 'III', 'IV', 'V'] as const;

/** A text as suggestions compare it: "Jr." and "jr", "Peña" and "pena" are the same. */
export function foldSuggestion(text: string): string {
  return text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .replace(/\./g, '')
    .replace(/\s+/g, ' ')
    .trim();
}

/** The options that fit what was typed: those that start with it, then by word, then by any part. */
export function matchSuggestions(options: readonly string[], query: string): string[] {
  const typed = foldSuggestion(query);
  const folded = options.map((option) => ({ option, text: foldSuggestion(option) }));
  const starting = folded.filter(({ text }) => text.startsWith(typed));
  const byWord = folded.filter(({ text }) =>
    text.split(' ').some((word) => word.startsWith(typed)),
  );
  const containing = folded.filter(({ text }) => text.includes(typed));
  return [...new Set([...starting, ...byWord, ...containing])].map(({ option }) => option);
}

/** The values in use, each in its most frequent spelling, in the order of an English index. */
export function distinctSuggestions(values: readonly (string | null | undefined)[]): string[] {
  const spellings = new Map<string, Map<string, number>>();
  for (const value of values) {
    const text = value?.trim();
    if (text) {
      const counts = spellings.get(foldSuggestion(text)) ?? new Map<string, number>();
      spellings.set(foldSuggestion(text), counts.set(text, (counts.get(text) ?? 0) + 1));
    }
  }
  return [...spellings.values()].map(mostFrequent).sort(englishIndex.compare);
}

/** One collator for all comparisons: without it a phone takes ten times as long for each. */
const englishIndex = new Intl.Collator('en', { numeric: true, sensitivity: 'base' });

function mostFrequent(counts: ReadonlyMap<string, number>): string {
  const highest = Math.max(...counts.values());
  return [...counts.keys()].find((text) => counts.get(text) === highest) ?? '';
}

/** The option that a typed text stands for, or null. */
export function canonicalSuggestion(options: readonly string[], text: string): string | null {
  const typed = foldSuggestion(text);
  return (typed && options.find((option) => foldSuggestion(option) === typed)) || null;
}
