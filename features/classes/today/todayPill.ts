import { inMinutes } from '@/domain/schedule/scheduleTexts';
import { localizedDateFormat } from '@/localisation/locale';
import type { ClassTodayStatus } from './classToday';

const WEEKDAY = localizedDateFormat({ weekday: 'long' });

type TodayPill = {
  /** An English text: most of them stay so, and with them the name of the weekday. */
  text: string;
  /** The class still meets today. */
  isLive: boolean;
};

/** How a class stands today, as the class page words it. */
export function todayPill(status: ClassTodayStatus): TodayPill {
  switch (status.kind) {
    case 'ongoing':
      return { text: `Ongoing · ends ${inMinutes(status.minutes)}`, isLive: true };
    case 'upcoming':
      return { text: `Starts ${inMinutes(status.minutes)}`, isLive: true };
    case 'untimed':
      return { text: 'Meets today · time not set', isLive: true };
    case 'ended':
      return { text: 'Class time has ended', isLive: false };
    case 'closed': {
      const { reason, next } = status;
      const text = next ? `${reason} Next class: ${WEEKDAY.format(next, 'en')}.` : reason;
      return { text, isLive: false };
    }
    case 'not-today': {
      const { next } = status;
      const text = next
        ? `No class today · next on ${WEEKDAY.format(next, 'en')}`
        : 'No meeting days set';
      return { text, isLive: false };
    }
  }
}

/** What stands beside the class's time while it runs or is still to come. */
export function timeContext(status: ClassTodayStatus): string | null {
  if (status.kind === 'ongoing') return `ends ${inMinutes(status.minutes)}`;
  return status.kind === 'upcoming' ? `starts ${inMinutes(status.minutes)}` : null;
}
