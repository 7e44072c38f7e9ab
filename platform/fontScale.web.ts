import type { UseFontScale } from './fontScale.types';

const fontScale = Number(localStorage.getItem('elom.dev.font-scale')) || 1;

// A browser that emulates a phone enlarges font sizes and line heights by this, as Android does.
document.documentElement.style.setProperty('text-size-adjust', `${fontScale * 100}%`);

/** Browsers have no such setting: development keeps one in the local storage. */
export const useFontScale: UseFontScale = () => fontScale;

/** Browsers enlarge all texts alike. */
export const useUnevenTypeScale: UseFontScale = () => 1;
