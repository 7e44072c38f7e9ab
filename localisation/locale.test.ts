import { localizedDateFormat } from './locale';

test('a date that was written in one time zone is written anew in the next one', () => {
  const moment = localizedDateFormat({ month: 'short', day: 'numeric', hour: 'numeric' });
  const inManila = localizedDateFormat({ month: 'short', day: 'numeric', timeZone: 'Asia/Manila' });
  const date = new Date('2026-09-14T16:30:00Z');
  const offset = jest.spyOn(Date.prototype, 'getTimezoneOffset');
  const textsIn = (hours: number) => {
    offset.mockReturnValue(-60 * hours);
    return [moment.format(date), inManila.format(date)].map((text) => text.replace('\u202f', ' '));
  };
  expect(textsIn(0)).toEqual(['Sep 14, 4 PM', 'Sep 15']);
  expect(textsIn(8)).toEqual(['Sep 15, 12 AM', 'Sep 15']);
});
