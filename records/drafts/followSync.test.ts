import { database } from '../database';
import { useAttendanceDraft } from './attendanceDraftStore';
import { ageDrafts, followKeptLearners } from './followSync';
import {
  closeKeptDrafts,
  countUnsavedWork,
  keepDraft,
  openKeptDrafts,
  recallDraft,
} from './keptDrafts';
import { registerDraft } from './registerDraft';

const DAY = 24 * 60 * 60 * 1000;

function leaveMark(key: string, learner: string) {
  useAttendanceDraft.getState().reset();
  useAttendanceDraft.getState().hydrate(key, {}, {}, ['ana', 'ben']);
  useAttendanceDraft.getState().setMark(learner, 'late');
  keepDraft(registerDraft, key, useAttendanceDraft.getState());
}

beforeEach(async () => {
  await closeKeptDrafts();
  await database.write((block) => block.reset());
  await openKeptDrafts();
});

afterAll(closeKeptDrafts);

test('a draft goes with its class, or after four months of syncs in which nobody touched it', async () => {
  const sync = async (day: number | readonly number[], ...deleted: string[]) => {
    const days = typeof day === 'number' ? [day, day] : day;
    ageDrafts(
      days.map((each) => each * DAY),
      new Set(deleted),
    );
    return (await countUnsavedWork()).count;
  };
  leaveMark('math:2026-09-14', 'ben');
  leaveMark('arts:2026-09-14', 'ben');
  await countUnsavedWork();
  expect(await sync(400)).toBe(2);
  expect(await sync(520)).toBe(2);
  // One of the clocks is wrong for once.
  expect(await sync([999, 520])).toBe(2);
  expect(await sync([520, 999])).toBe(2);
  leaveMark('math:2026-09-14', 'ana');
  expect(await sync(521)).toBe(1);
  expect(recallDraft(registerDraft, 'arts:2026-09-14')).toBeNull();
  expect(await sync(522)).toBe(1);
  expect(await sync(641, 'biology')).toBe(1);
  expect(await sync(641, 'math')).toBe(0);
});

test('the mark of a learner who was entered twice goes to the one who is kept', async () => {
  leaveMark('arts:2026-09-14', 'ben');
  leaveMark('math:2026-09-14', 'ben');
  followKeptLearners(new Map([['ben', 'benjamin']]));
  expect(useAttendanceDraft.getState()).toMatchObject({
    marks: { benjamin: 'late' },
    rosterIds: ['ana', 'benjamin'],
  });
  expect(recallDraft(registerDraft, 'arts:2026-09-14')).toMatchObject({
    marks: { benjamin: 'late' },
  });
});
