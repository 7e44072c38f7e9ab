import { failureMessage } from '@/domain/messages/failureMessage';
import { createClass } from '../creation/createClass';
import type { NewClassInput } from '../creation/newClass';
import { refusalMessage } from './newClassInput';

export type Submission = { classId: string; refusal: null } | { classId: null; refusal: string };

/** Creates the class, or tells the teacher why it could not be created. */
export async function submitNewClass(teacherId: string, input: NewClassInput): Promise<Submission> {
  try {
    const result = await createClass(teacherId, input);
    return result.status === 'created'
      ? { classId: result.classId, refusal: null }
      : { classId: null, refusal: refusalMessage(result) };
  } catch (error) {
    return { classId: null, refusal: failureMessage(error, 'Could not save the class.') };
  }
}
