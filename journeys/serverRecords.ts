import { pull } from '@/devserver/testing/syncCalls';
import { makeTeacherClient } from '@/devserver/testing/testClient';

/** The rows of a table as the server would give them to the teacher's next phone. */
export async function readServer(backendUrl: string, table: string) {
  const { changes } = await pull(await makeTeacherClient(backendUrl));
  return changes[table]?.created ?? [];
}

/** The address of the teacher's class in a subject. */
export async function classAddress(backendUrl: string, subject: string): Promise<string> {
  const subjects = await readServer(backendUrl, 'subjects');
  const wanted = subjects.find(({ name }) => name === subject);
  const classes = await readServer(backendUrl, 'classes');
  const found = classes.find(({ subject_id }) => subject_id === wanted?.id);
  if (!found) throw new Error(`The teacher has no class in ${subject}.`);
  return `/classes/${found.id}`;
}
