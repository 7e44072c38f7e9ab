import { createContext, use } from 'react';

/** Raised fields have a shadow in place of a border. */
export type FieldAppearance = 'outlined' | 'raised';

const Appearance = createContext<FieldAppearance>('outlined');

/** Sets the look of all fields in a form: `<FieldAppearanceProvider value="raised">`. */
export const FieldAppearanceProvider = Appearance.Provider;

export const useFieldAppearance = (): FieldAppearance => use(Appearance);
