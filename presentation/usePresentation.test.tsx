import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { shortDate } from '@/localisation/dateTexts';
import { useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { colourScheme } from '@/platform/colourScheme';
import { AppAppearanceProvider, LateAppearance, ThemeScope, useThemeColors } from './appearance';
import { darkColors } from './colourSchemes';
import { makePaint } from './paintStyle';
import { color } from './tokens/colours';
import { usePresentation } from './usePresentation';

const styles = StyleSheet.create({
  card: { backgroundColor: color.surfaceCard, color: color.textPrimary, boxShadow: '0 0 2px #fff' },
  brand: { backgroundColor: color.primary, padding: 4 },
});

const useSystem = jest.spyOn(colourScheme, 'useSystem');
const override = jest.spyOn(colourScheme, 'override').mockImplementation();
const setBackground = jest.spyOn(colourScheme, 'setBackground').mockResolvedValue();

beforeEach(() => {
  jest.clearAllMocks();
  useSystem.mockReturnValue('light');
  useDevicePreferences.setState({ theme: 'light', language: 'en' });
});

const presentation = () => renderHook(usePresentation, { wrapper: AppAppearanceProvider }).result;

test('paints nothing in the light scheme', () => {
  const { paint } = presentation().current;
  expect(paint(styles.card)).toBe(styles.card);
  expect(paint(undefined)).toBeUndefined();
});

test('paints a style once in the dark scheme, however often it is asked', () => {
  useDevicePreferences.setState({ theme: 'dark' });
  const { paint } = presentation().current;
  const painted = paint(styles.card);
  expect(painted).toEqual({
    backgroundColor: '#1b2430',
    color: '#f8f9fa',
    boxShadow: '0 0 2px #fff',
  });
  expect(paint(painted)).toBe(painted);
  expect(paint(styles.card)).toBe(painted);
  expect(paint(styles.brand)).toBe(styles.brand);
  expect(paint([styles.card, null, [painted]])).toEqual([painted, null, [painted]]);
});

test('gives lines more room where they grow less than their letters, and only once', () => {
  const paint = makePaint('dark', 1.3);
  const text = { color: color.textPrimary, fontSize: 12, lineHeight: 18 };
  const painted = paint(text);
  expect(painted.color).toBe(darkColors.textPrimary);
  // Type of 12 points is drawn at 15.6, so its line needs 23.4. One of 18 would get 21.6.
  expect(painted.lineHeight).toBeCloseTo(19.8);
  expect(paint([painted, text])).toEqual([painted, painted]);
});

test('keeps its identity until the scheme or the language changes', () => {
  const result = presentation();
  const before = result.current;
  act(() => useDevicePreferences.setState({ theme: 'system' }));
  expect(result.current).toBe(before);
  act(() => useDevicePreferences.setState({ language: 'fil' }));
  expect(result.current).not.toBe(before);
  expect(result.current.text('Classes', 'navigation')).toBe('Klase');
  expect(result.current.text(7)).toBe(7);
  expect(result.current.dateText(shortDate, new Date(2026, 8, 14))).toBe('Set 14');
});

test('follows the phone only when the teacher says so, and tells the phone', () => {
  useSystem.mockReturnValue('dark');
  const result = presentation();
  expect(result.current.tint('#000000')).toBe('#000000');
  expect(override).toHaveBeenLastCalledWith('light');

  act(() => useDevicePreferences.setState({ theme: 'system' }));
  expect(result.current.tint('#000000')).toBe('#f8f9fa');
  expect(override).toHaveBeenLastCalledWith(null);
  expect(setBackground).toHaveBeenLastCalledWith('#10161f');
});

test('a scope draws in its own scheme', () => {
  useDevicePreferences.setState({ theme: 'dark' });
  const inScope = ({ children }: { children: ReactNode }) => (
    <AppAppearanceProvider>
      <ThemeScope scheme="light">{children}</ThemeScope>
    </AppAppearanceProvider>
  );
  expect(renderHook(useThemeColors, { wrapper: inScope }).result.current).toBe(color);
  expect(renderHook(useThemeColors, { wrapper: AppAppearanceProvider }).result.current).toBe(
    darkColors,
  );
});

test('a page out of sight takes another theme too', () => {
  const onPage = ({ children }: { children: ReactNode }) => (
    <AppAppearanceProvider>
      <LateAppearance inSight={false}>{children}</LateAppearance>
    </AppAppearanceProvider>
  );
  const { result } = renderHook(useThemeColors, { wrapper: onPage });
  act(() => useDevicePreferences.setState({ theme: 'dark' }));
  expect(result.current).toBe(darkColors);
});
