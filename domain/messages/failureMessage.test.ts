/*
 * Checks which words a teacher gets for each kind of failure, with "Could not save." as the
 * fallback.
 */
import { failureMessage } from '@/domain/messages/failureMessage';
import { passwordSchema } from '@/domain/people/password';
import { RecordNotFoundError } from '@/platform/database/errors';

// "abc" breaks four password rules, yet the length message alone comes back. The full phone is a
// plain object, so a storage failure must be recognised by its name.
test.each([
  ['a refusal', new Error('This class is archived.'), 'This class is archived.'],
  ['broken rules', passwordSchema.safeParse('abc').error, 'Use at least 8 characters.'],
  ['an error without words', new Error(), 'Could not save.'],
  [
    'a full phone',
    { name: 'StorageError', message: 'Error code 13: disk full' },
    'Could not save.',
  ],
  [
    'a record that another phone has removed',
    new RecordNotFoundError('students', '5c0c'),
    'This record is no longer on this device.',
  ],
  ['no error', null, 'Could not save.'],
])('%s', (_case, error, message) => {
  expect(failureMessage(error, 'Could not save.')).toBe(message);
});
