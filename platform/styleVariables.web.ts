/**
 * Browsers support CSS variables, so views can pass them to style sheets.
 */
export const hasStyleVariables: boolean = true;
