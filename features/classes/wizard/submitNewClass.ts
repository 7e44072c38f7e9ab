import { createClass } from '../creation/createClass';
import type { CreateClassResult, NewClassInput } from '../creation/newClass';

/** Creates the class and gives its id. Fails with the reason where there can't be such a class. */
export async function submitNewClass(teacherId: string, input: NewClassInput): Promise<string> {
  const result = await createClass(teacherId, input);
  if (result.status !== 'created') throw new Error(refusalMessage(result));
  return result.classId;
}

function refusalMessage(result: Exclude<CreateClassResult, { status: 'created' }>): string {
  switch (result.status) {
    case 'duplicate':
      return 'You already teach this subject to this section this year. Open it from Classes instead.';
    case 'no-school-year':
      return 'This device has no active school year yet. It arrives with your first sync. Try again once the app has connected.';
    case 'structure-required':
      return result.authority === 'unknown'
        ? 'This school has not finished syncing to this device. Sync, then add the class.'
        : 'Subjects and sections for this school are set up by an administrator. Sync, then choose from the list.';
    case 'structure-missing':
      return 'That subject or section is no longer available. Sync, then choose from the current list.';
  }
}
