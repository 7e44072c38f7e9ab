/**
 * For a query of marks that is grouped by learner and day. Two phones can leave two marks of one learner
 * and day: what counts them takes the status of the one that was there first.
 */
export const FIRST_STATUS = 'status, min(rowid) AS first';
