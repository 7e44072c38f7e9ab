import { openSession } from '../auth/sessions';
import type { Records } from '../backend';
import { addNotice } from '../messages/accountNotices';
import type { WireRow } from '../store/wireRows';

const HOUR_MS = 60 * 60 * 1000;

const PHONE = 'okhttp/4.12.0';
const LAPTOP =
  'Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/141.0.0.0 Safari/537.36';

/** What has happened to the account in the last weeks. */
export function addAccountNews(records: Records, userId: string, school: WireRow<'schools'>): void {
  const { store, clock } = records;
  const user = store.find('users', userId);
  if (!user) throw new Error('There is no such teacher.');
  const midnight = clock.now();
  const after = (hoursAgo: number, happen: () => void) => {
    clock.set(midnight - hoursAgo * HOUR_MS);
    happen();
  };

  after(24 * 31 - 7, () => openSession(records, user, { userAgent: PHONE }));
  after(24 * 23 - 16, () => addNotice(records, userId, 'password_changed', {}));
  after(24 * 9 - 19, () => openSession(records, user, { userAgent: LAPTOP }));
  after(24 * 2 - 15, () => {
    const details = { author_name: 'Rosalinda Magbanua', school_name: school.name };
    addNotice(records, userId, 'announcement', details, {
      title: 'Submission of SF2',
      body: 'Please have your attendance records complete by Friday noon. The office prints the monthly School Form 2 that afternoon.',
    });
  });
  clock.set(midnight);
}

/** Adds as much as an account hears in a year: sign-ins, new passwords and news of the school. */
export function addYearOfNews({ clock, ...records }: Records, userId: string): void {
  const midnight = clock.now();
  for (let weeksAgo = 50; weeksAgo > 0; weeksAgo -= 1) {
    clock.set(midnight - weeksAgo * 7 * 24 * HOUR_MS + 9 * HOUR_MS);
    const all = { clock, ...records };
    if (weeksAgo % 10 === 0) addNotice(all, userId, 'password_changed', {});
    else if (weeksAgo % 3 === 0) addNotice(all, userId, 'sign_in', { user_agent: LAPTOP });
    else {
      const wording = { title: `Faculty meeting, week ${51 - weeksAgo}`, body: WEEKLY };
      addNotice(all, userId, 'announcement', { author_name: 'Rosalinda Magbanua' }, wording);
    }
  }
  clock.set(midnight);
}

const WEEKLY = 'We meet on Friday at three in the library. Please bring your class records.';
