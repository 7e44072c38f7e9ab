import { inTimeZone } from '@/domain/testing/inTimeZone';
import {
  deliveryScheduleLabel,
  deliveryScheduleValid,
  philippineMoment,
  philippineTime,
} from './deliverySchedule';

const MORNING = '2026-01-15T00:00:00.000Z';

test.each(['Asia/Manila', 'America/New_York', 'Pacific/Kiritimati'])(
  'a delivery time is Philippine time on a phone in %s',
  (timeZone) => {
    inTimeZone(timeZone, () => {
      expect(philippineMoment('01/15/2026', '08:00')).toBe(MORNING);
      expect(philippineTime(Date.parse(MORNING))).toEqual({
        dateKey: '2026-01-15',
        date: '01/15/2026',
        time: '08:00',
      });
      expect(deliveryScheduleLabel('custom', MORNING, 'en')).toMatch(
        /^Jan 15, 2026.* 8:00\sAM · Philippine Time$/i,
      );
      expect(deliveryScheduleLabel('custom', MORNING, 'fil')).toMatch(
        /8:00.* · Oras sa Pilipinas$/,
      );
    });
  },
);

test.each([
  ['02/30/2026', '08:00'],
  ['', '08:00'],
  ['01/15/2026', ''],
])('%p at %p is no moment', (date, time) => {
  expect(philippineMoment(date, time)).toBeNull();
});

test('only a custom schedule can have passed', () => {
  const now = Date.parse(MORNING);
  expect(deliveryScheduleValid('custom', MORNING, now - 1)).toBe(true);
  expect(deliveryScheduleValid('custom', MORNING, now)).toBe(false);
  expect(deliveryScheduleValid('custom', undefined, now)).toBe(false);
  expect(deliveryScheduleValid('next_window', undefined, now)).toBe(true);
});
