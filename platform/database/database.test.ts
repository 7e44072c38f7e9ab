import { databaseChecks } from './checks/allChecks';
import { nodeDriver } from './nodeDriver';

test.each(databaseChecks)('$name', ({ run }) => run(nodeDriver()));
