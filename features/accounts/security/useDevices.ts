import { useQuery } from '@tanstack/react-query';
import { serverReads } from '@/backend/serverReads';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { useOneRefresh } from '@/screenkit/refresh/useOneRefresh';
import { listMySessions } from '../service/deviceSessions';

/** Where the account is signed in, read each time the screen comes to the front. */
export function useDevices() {
  const enabled = useIsScreenFocused();
  const {
    data: result = null,
    isFetching: isReading,
    refetch: read,
  } = useQuery({ queryKey: ['devices'], queryFn: listMySessions, enabled }, serverReads);
  return { result, isReading, read, ...useOneRefresh(read) };
}
