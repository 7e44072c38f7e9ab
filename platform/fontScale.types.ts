export type UseFontScale = () => number;
