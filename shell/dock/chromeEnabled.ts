import { createContext } from 'react';

/** False while something covers the screens, and the dock with them. */
export const ChromeEnabledContext = createContext(true);
