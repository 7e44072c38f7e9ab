import { blockChecks } from './blockChecks';
import type { Check } from './check';
import { exchangeChecks } from './exchangeChecks';
import { recordChecks } from './recordChecks';

export const databaseChecks: Check[] = [...recordChecks, ...blockChecks, ...exchangeChecks];
