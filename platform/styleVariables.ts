/** Whether style sheets can take variables from a view. A phone has no style sheets. */
export const hasStyleVariables: boolean = false;
