/** Stands where no flags may mean that nobody has looked yet. */
export const RISK_UNCHECKED_LABEL = 'Not checked yet';
