/*
 * Turns a typed code into one of three outcomes that a caller can tell apart by status. A code
 * that fails the schema never reaches the server and ends like an unknown one; only a failed call
 * becomes an error.
 */
import { joinCodeSchema } from '@/domain/school/joinCode';
import { backendClient } from '../client';

export type SchoolLookupResult =
  | { status: 'found'; schoolId: string; schoolName: string }
  | { status: 'not-found' }
  | { status: 'error'; message: string };

/** Finds a school by its private code. It works before sign-in too. */
export async function lookUpSchoolByCode(code: string): Promise<SchoolLookupResult> {
  const parsed = joinCodeSchema.safeParse(code);
  if (!parsed.success) return { status: 'not-found' };

  const { data, error } = await backendClient().rpc('find_school_by_join_code', {
    p_code: parsed.data,
  });
  if (error) {
    console.warn('School code lookup failed', error.message);
    return { status: 'error', message: 'Could not check that code. Try again in a moment.' };
  }
  // An empty list, or an answer that isn't a list, counts as not found.
  const school = Array.isArray(data) ? data[0] : undefined;
  if (!school) return { status: 'not-found' };
  return {
    status: 'found',
    schoolId: String(school.school_id),
    schoolName: String(school.school_name),
  };
}
