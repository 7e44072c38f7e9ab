import { timeMinutes } from '../pickers/timeValues';

/** "1 hour 30 minutes", or nothing when the times don't make a class. */
export function describeDuration(start: string, end: string): string | undefined {
  const from = timeMinutes(start);
  const to = timeMinutes(end);
  if (from === null || to === null || to <= from) return undefined;
  const minutes = to - from;
  return [counted(Math.floor(minutes / 60), 'hour'), counted(minutes % 60, 'minute')]
    .filter(Boolean)
    .join(' ');
}

const counted = (count: number, unit: string) =>
  count > 0 && `${count} ${unit}${count === 1 ? '' : 's'}`;
