import type * as Types from './coveredPage.types';

/** Not `visibility`, which would need new styles for everything on the page. */
export const coveredPage = { contentVisibility: 'hidden' } as Types.CoveredPage;
