/*
 * Lists the themes that the slider offers, with the words and pictures for each.
 */
import type { ThemePreference } from '@/localisation/devicePreferencesStore';
import type { IconName } from '@/presentation/Icon';

export type ThemeStop = {
  value: ThemePreference;
  icon: IconName;
  /** The picture in one colour, tinted when it is drawn. */
  art: number;
  label: string;
  /** The name that stands on the stop itself. */
  short: string;
  description: string;
};

/**
 * A stop's index here is also its position on the bar, so reordering moves it. `LAST` in
 * `slideGeometry` is a fixed 2 and has to change with the length, or a fourth stop couldn't be
 * reached by finger.
 */
export const THEME_STOPS: readonly ThemeStop[] = [
  {
    value: 'light',
    icon: 'light-mode',
    art: require('@/assets/icons/theme/light.png'),
    label: 'Light',
    short: 'Light',
    description: 'Bright surfaces and dark text.',
  },
  {
    value: 'dark',
    icon: 'dark-mode',
    art: require('@/assets/icons/theme/dark.png'),
    label: 'Dark',
    short: 'Dark',
    description: 'Calm, dark surfaces for low-light use.',
  },
  {
    value: 'system',
    icon: 'system-mode',
    art: require('@/assets/icons/theme/system.png'),
    label: 'Follow phone settings',
    short: 'Device',
    description: 'Change with your phone’s appearance.',
  },
];
