import type { AppLanguage } from '@/localisation/devicePreferencesStore';
import { countedNoun, formatCopy, translate } from '@/localisation/translate';
import { useAppAppearance } from './appearance';
import { type ColorRole, type ColorScheme, themeColor } from './colourSchemes';
import { makePaint } from './paintStyle';

/** Draws styles, colours and texts in one scheme and one language. */
export type Presentation = {
  /** A style written in the light colours, recoloured for the scheme. */
  paint: <T>(style: T) => T;
  /** A single colour, by default of a text or an icon. */
  tint: (colour: string, role?: ColorRole) => string;
  /** The stops of a gradient. */
  gradient: (colours: readonly string[]) => [string, string, ...string[]];
  /** A translated interface text. What is no text stays as it is. */
  text: {
    (text: string, context?: 'navigation'): string;
    <T>(value: T): T;
  };
  /** A translated template with its placeholders filled: `format('{0} of {1}', [3, 4])`. */
  format: (template: string, values: Parameters<typeof formatCopy>[1]) => string;
  /** The noun behind a number: `noun(2, 'class', 'classes')`. */
  noun: (count: number, one: string, many?: string) => string;
  /** For a label whose English sentence has no translation: else a screen reader says what is shown. */
  spoken: <T>(english: T, shown: T) => T;
  /**
   * A date in the language, by a function that takes the language last: `dateText(shortDate, day)`,
   * `dateText(relativeTime, seenAt, now)`, `dateText(DAY.format, day)`.
   */
  dateText: <Values extends unknown[]>(
    write: (...values: [...Values, AppLanguage]) => string,
    ...values: Values
  ) => string;
};

function present(
  scheme: ColorScheme,
  language: AppLanguage,
  paint: Presentation['paint'],
): Presentation {
  return {
    paint,
    tint: (colour, role) => themeColor(colour, scheme, role),
    gradient: (colours) =>
      colours.map((colour) => themeColor(colour, scheme, 'background')) as [string, string],
    text: <T>(value: T, context?: 'navigation') =>
      typeof value === 'string' ? (translate(value, language, context) as T) : value,
    format: (template, values) => formatCopy(template, values, language),
    noun: (count, one, many = `${one}s`) => countedNoun(count, one, many, language),
    spoken: (english, shown) => (language === 'en' ? english : shown),
    dateText: (write, ...values) => write(...values, language),
  };
}

function presentIn(scheme: ColorScheme, typeScale: number) {
  const paint = makePaint(scheme, typeScale);
  return { en: present(scheme, 'en', paint), fil: present(scheme, 'fil', paint) };
}

const presentAt = (typeScale: number) => ({
  light: presentIn('light', typeScale),
  dark: presentIn('dark', typeScale),
});

/** The presentations made so far, by the phone's type size. */
const presentations = new Map([[1, presentAt(1)]]);

/** Keeps its identity until the scheme, the language or the type size changes. */
export function usePresentation(): Presentation {
  const { scheme, language, typeScale } = useAppAppearance();
  const known = presentations.get(typeScale) ?? presentAt(typeScale);
  presentations.set(typeScale, known);
  return known[scheme][language];
}
