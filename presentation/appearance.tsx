import { createContext, type ReactNode, use, useDeferredValue, useEffect } from 'react';
import { type AppLanguage, useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { colourScheme } from '@/platform/colourScheme';
import { useUnevenTypeScale } from '@/platform/fontScale';
import { type ColorScheme, darkColors } from './colourSchemes';
import { color } from './tokens/colours';

/** What everything below is drawn in. */
export type AppAppearance = {
  scheme: ColorScheme;
  language: AppLanguage;
  /** The phone's type size where large texts grow less than small ones, else 1. */
  typeScale: number;
};

const Appearance = createContext<AppAppearance>({ scheme: 'light', language: 'en', typeScale: 1 });

/** Follows the teacher's choices and the phone. It stands once, around the whole app. */
export function AppAppearanceProvider({ children }: { children: ReactNode }) {
  const theme = useDevicePreferences((preferences) => preferences.theme);
  const language = useDevicePreferences((preferences) => preferences.language);
  const system = colourScheme.useSystem();
  const scheme = theme === 'system' ? system : theme;
  const typeScale = useUnevenTypeScale();

  useEffect(() => colourScheme.override(theme === 'system' ? null : theme), [theme]);
  useEffect(() => {
    // Only the colour behind the app's views depends on it: nothing to tell the teacher.
    colourScheme.setBackground(colorsOf(scheme).surfacePage).catch(() => undefined);
  }, [scheme]);

  return <Appearance value={{ scheme, language, typeScale }}>{children}</Appearance>;
}

/** Draws its content in the given scheme, whatever the theme. */
export function ThemeScope({ scheme, children }: { scheme: ColorScheme; children: ReactNode }) {
  return <Appearance value={{ ...use(Appearance), scheme }}>{children}</Appearance>;
}

/** While its content is out of sight, it takes a new theme or language after the page in front. */
export function LateAppearance({ inSight, children }: { inSight: boolean; children: ReactNode }) {
  const current = use(Appearance);
  const late = useDeferredValue(current);
  return <Appearance value={inSight ? current : late}>{children}</Appearance>;
}

export const useAppAppearance = (): AppAppearance => use(Appearance);

/** The scheme's own colours, for drawings and animated colours, which `paint` does not reach. */
export const useThemeColors = () => colorsOf(useAppAppearance().scheme);

const colorsOf = (scheme: ColorScheme): typeof darkColors =>
  scheme === 'dark' ? darkColors : color;
