import type * as Types from './coveredPage.types';

/** Unlike `visibility`, it needs no new styles for everything on the page. */
export const coveredPage = { contentVisibility: 'hidden' } as Types.CoveredPage;
