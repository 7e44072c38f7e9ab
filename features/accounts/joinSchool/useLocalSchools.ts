import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { LAST_PULLED_AT } from '@/platform/database/synchronise';
import { readActiveMembershipSchoolIds } from '@/records/access/accessRules';
import { database } from '@/records/database';
import { useLiveQuery } from '@/records/queries/useLiveQuery';

type LocalSchools = {
  /** The ids of the schools that have let the teacher in. */
  activeSchools: ReadonlySet<string>;
  names: Record<string, string>;
};

const NO_SCHOOLS: LocalSchools = { activeSchools: new Set(), names: {} };

async function readLocalSchools(): Promise<LocalSchools> {
  const [{ schoolIds }, schools] = await Promise.all([
    readActiveMembershipSchoolIds(),
    database.collection('schools').where({ deletedAt: null }).fetch(),
  ]);
  return {
    activeSchools: schoolIds,
    names: Object.fromEntries(schools.map(({ id, name }) => [id, name])),
  };
}

/** From when the records on this phone are, by the server's clock; null when that isn't known. */
export const readRecordsTime = () =>
  database.keyValues.get<number>(LAST_PULLED_AT).catch(() => null);

/** The schools on this phone. Any sync may bring another one. */
export function useLocalSchools(): LocalSchools & { loading: boolean } {
  const ownerId = useConnectivityStore((state) => (state.cacheReady ? state.ownerId : null));
  const { data, loading } = useLiveQuery({
    name: 'joined-schools',
    tables: ['school_memberships', 'schools'],
    key: ownerId,
    read: readLocalSchools,
    initial: NO_SCHOOLS,
  });
  return { ...data, loading };
}
