import type * as Types from './coveredPage.types';

export const coveredPage: Types.CoveredPage = { opacity: 0, pointerEvents: 'none' };
