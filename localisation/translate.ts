import type { AppLanguage } from './devicePreferencesStore';
import table from './filipino.json';

/** Every start would wait for the thousands of rows, so they are sorted in once one is looked for. */
let sortedIn: { exact: Map<string, string>; folded: Map<string, string> } | null = null;

function filipino() {
  if (sortedIn) return sortedIn;
  // Maps, because an object would also find "constructor".
  const rows = Object.entries(table);
  sortedIn = {
    exact: new Map(rows),
    /** For texts that differ in letter case or spacing; the later row wins. */
    folded: new Map(rows.map(([key, value]) => [fold(key), value])),
  };
  return sortedIn;
}

/** The dock has room for the bare noun only. */
const NAVIGATION_LABELS = new Map([
  ['Students', 'Mag-aaral'],
  ['Classes', 'Klase'],
]);

const PATTERNS: [RegExp, (match: string[]) => string][] = [
  [
    /^(Quarter|Term|Q)\s*([0-9])$/,
    ([, word, digit]) => `${word === 'Term' ? 'Termino' : 'Markahan'} ${digit}`,
  ],
  [/^Use a year from ([0-9]{4}) on\.$/, ([, year]) => `Gumamit ng taon mula ${year} pataas.`],
  [/^([0-9]+) years? old$/, ([, age]) => `${age} taong gulang`],
  [/^Known as (.+)$/, ([, name]) => `Kilala bilang ${name}`],
];

/** Names, numbers and the like have no row and are drawn again and again. */
const REMEMBERED_LIMIT = 1000;
const remembered = new Map<string, string>();

/**
 * An interface text in the given language. English texts are their own keys; a text that has no
 * Filipino wording stays English. White space around the text is kept, so that a sentence can be
 * joined from translated pieces.
 */
export function translate(text: string, language: AppLanguage, context?: 'navigation'): string {
  if (language === 'en') return text;
  if (context === 'navigation') {
    const label = NAVIGATION_LABELS.get(text.trim());
    if (label !== undefined) return label;
  }
  const value = filipino().exact.get(text) ?? remembered.get(text);
  if (value !== undefined) return value;

  const found = findFilipino(text);
  if (remembered.size >= REMEMBERED_LIMIT) remembered.clear();
  remembered.set(text, found);
  return found;
}

function findFilipino(text: string): string {
  const key = text.trim();
  if (key === '') return text;

  const { exact, folded } = filipino();
  const value = exact.get(key) ?? folded.get(fold(key));
  if (value !== undefined) {
    const start = text.indexOf(key);
    return text.slice(0, start) + value + text.slice(start + key.length);
  }
  for (const [pattern, write] of PATTERNS) {
    const match = pattern.exec(key);
    if (match) return write(match);
  }
  return text;
}

function fold(text: string): string {
  return text.replace(/\s+/g, ' ').toLowerCase();
}

type CopyValue = string | number | null | undefined;

/** Translates a template and fills its placeholders: `{0}` takes the first value, and so on. */
export function formatCopy(
  template: string,
  values: readonly CopyValue[],
  language: AppLanguage,
): string {
  return translate(template, language).replace(/\{([0-9]+)\}/g, (_placeholder, index) =>
    String(values[Number(index)] ?? ''),
  );
}

/**
 * The noun behind a number: "1 grade", "2 grades". Filipino has one form for both, and a row for either
 * has it.
 */
export function countedNoun(
  count: number,
  one: string,
  many: string,
  language: AppLanguage,
): string {
  if (language === 'en') return count === 1 ? one : many;
  const noun = translate(one, language);
  return noun === one ? translate(many, language) : noun;
}

/** Translates every text in a nested list and leaves all else as it is. */
export function translateChildren(value: unknown, language: AppLanguage): unknown {
  if (typeof value === 'string') return translate(value, language);
  if (Array.isArray(value)) return value.map((item) => translateChildren(item, language));
  return value;
}
