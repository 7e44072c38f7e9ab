import type { Session } from '@supabase/supabase-js';
import { useSessionStore } from '@/backend/session/sessionStore';
import { database } from '@/records/database';
import { setClassArchived } from '../archive/setClassArchived';
import { updateClassSchedule } from './updateClassSchedule';

const stored = (id: string) => database.collection('classes').get(id);

beforeEach(async () => {
  useSessionStore.setState({ session: { user: { id: 'me' } } as Session });
  const schedule = { meetingDays: 'mon', startTime: '09:00', endTime: '10:00', room: 'Gym' };
  await database.write(async (block) => {
    await block.reset();
    await block.collection('classes').createAll([
      { id: 'mine', teacherId: 'me', accessMode: 'teacher_managed', ...schedule },
      { id: 'school’s', teacherId: 'me', accessMode: 'school_managed', ...schedule },
    ]);
  });
});

test('changes and empties the schedule of an archived class, too', async () => {
  await setClassArchived('mine', true);
  await updateClassSchedule('mine', {
    meetingDays: ['tue', 'thu'],
    startTime: '13:00',
    endTime: '14:00',
    room: ' Lab ',
  });
  expect(await stored('mine')).toMatchObject({
    isArchived: true,
    meetingDays: 'tue,thu',
    startTime: '13:00',
    room: 'Lab',
  });
  await updateClassSchedule('mine', { meetingDays: [], room: '' });
  const empty = { meetingDays: null, startTime: null, endTime: null, room: null };
  expect(await stored('mine')).toMatchObject(empty);
});

test('refuses days without times, and classes that the school manages', async () => {
  await expect(updateClassSchedule('mine', { meetingDays: ['tue'] })).rejects.toThrow(
    'Add a class time.',
  );
  const managed = 'Your school administrator manages this class and its roster.';
  await expect(updateClassSchedule('school’s', {})).rejects.toThrow(managed);
  await expect(setClassArchived('school’s', true)).rejects.toThrow(managed);
  expect(await stored('mine')).toMatchObject({ meetingDays: 'mon' });
  expect(await stored('school’s')).toMatchObject({ room: 'Gym', isArchived: false });
});
