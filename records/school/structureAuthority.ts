import { database, type LocalRecords } from '../database';

/**
 * Who decides on the grade levels, sections and subjects of a school: the teacher in the personal
 * workspace, an administrator elsewhere; unknown when the school is not on the phone.
 */
export type StructureAuthority = 'own-workspace' | 'administered' | 'unknown';

export async function readStructureAuthority(
  schoolId: string,
  source: LocalRecords = database,
): Promise<StructureAuthority> {
  const school = await source.collection('schools').find(schoolId);
  if (!school || school.deletedAt) return 'unknown';
  return school.isPersonal ? 'own-workspace' : 'administered';
}

export const mayCreateStructure = (authority: StructureAuthority) => authority === 'own-workspace';
