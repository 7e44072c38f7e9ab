import { AVATAR_WALLS } from '@/domain/people/studentAvatar';
import type { AttendanceStatus } from '@/domain/school/attendance';
import type { Records } from '../backend';
import { addDays } from '../manilaDates';
import type { WireRow } from '../store/wireRows';
import type { SectionPlan } from './classPlans';
import { makeGuardians, makePeople, type Person } from './people';
import type { Random } from './random';
import { addRecord } from './recordWriter';

/** The schools from which a town's learners come; their numbers open a learner's LRN. */
const FORMER_SCHOOLS = ['108452', '108467', '136024', '109813'];

export type Learner = {
  row: WireRow<'students'>;
  /** The share of points that this learner usually earns. */
  ability: number;
  /** The share of days on which this learner comes. */
  presence: number;
  /** The latest school days in a row on which this learner stayed away. */
  daysAway: number;
  /** When a learner moved away in the middle of the year. */
  leftOn: string | null;
};

type SchoolOfLearners = {
  id: string;
  yearStart: string;
  madeAt: string;
  /** How many learners it has already. */
  size: number;
  /** The share of learners who leave in the middle of the year, and of those who come late. */
  movesShare: number;
};

export function addLearners(
  records: Records,
  random: Random,
  school: SchoolOfLearners,
  { grade, size }: SectionPlan,
): Learner[] {
  const birthYear = Number(school.yearStart.slice(0, 4)) - grade - 6;
  const people = makePeople(random, size).map((person, index) => ({
    ...person,
    lrn: lrn(random, birthYear + 6, school.size + index),
  }));
  return people
    .sort((a, b) => a.last_name.localeCompare(b.last_name))
    .map((person, index) => {
      const row = addRecord(records, 'students', school.madeAt, {
        school_id: school.id,
        ...person,
        birthdate: birthdate(random, birthYear),
        avatar_config: random.chance(0.6) ? avatar(random) : null,
      });
      addGuardians(records, random, row, person, school.madeAt);
      // Each class has a few of them.
      const isWeak = index % 20 === 6;
      const isOftenAway = index % 25 === 3;
      return {
        row,
        ability: isWeak ? random.around(0.58, 0.04) : Math.min(random.around(0.84, 0.055), 0.98),
        daysAway: index === 9 ? random.between(4, 12) : 0,
        leftOn: random.chance(school.movesShare)
          ? addDays(school.yearStart, random.between(60, 100))
          : null,
        presence: isOftenAway ? random.around(0.82, 0.02) : random.around(0.97, 0.012),
      };
    });
}

function lrn(random: Random, entryYear: number, place: number): string {
  const number = String(place * 12 + random.between(0, 11)).padStart(4, '0');
  return `${random.pick(FORMER_SCHOOLS)}${String(entryYear).slice(2)}${number}`;
}

function birthdate(random: Random, year: number): string {
  const day = new Date(Date.UTC(year, 8, 1 + random.between(0, 364)));
  return day.toISOString().slice(0, 10);
}

function avatar(random: Random) {
  return { version: 1, style: 'personas', seed: random.uuid(), wall: random.pick(AVATAR_WALLS) };
}

function addGuardians(
  records: Records,
  random: Random,
  learner: WireRow<'students'>,
  person: Person,
  madeAt: string,
): void {
  // Every class has a few learners of whose family the school knows nothing yet.
  if (random.chance(0.06)) return;
  for (const [index, guardian] of makeGuardians(random, person).entries()) {
    const hasMobile = random.chance(0.92);
    const hasEmail = !hasMobile || random.chance(0.35);
    const consent = random.next();
    addRecord(records, 'parent_contacts', madeAt, {
      student_id: learner.id,
      ...guardian,
      mobile_number: hasMobile ? `+639${random.between(150000000, 999999999)}` : null,
      email: hasEmail ? emailOf(guardian.full_name) : null,
      is_primary: index === 0,
      consent_given_at: consent < 0.78 ? madeAt : null,
      opted_out: consent > 0.93,
      opted_out_at: consent > 0.93 ? madeAt : null,
    });
  }
}

function emailOf(name: string): string {
  const plain = name.normalize('NFD').replace(/[^A-Za-z ]/g, '');
  return `${plain.toLowerCase().replace(/ +/g, '.')}@example.com`;
}

const REMARKS: Partial<Record<AttendanceStatus, readonly string[]>> = {
  absent: ['No word from home', 'Helping at the family store', 'Fever'],
  late: ['Heavy traffic', 'Missed the jeepney', 'Came from the clinic'],
  excused: ['Medical certificate', 'Division contest', 'Family emergency', 'Dental appointment'],
};

export type DayMark = { status: AttendanceStatus; remarks: string | null };

/** How a learner came to school on each date, the same for all classes of the day. */
export function markDays(
  random: Random,
  { presence, daysAway }: Learner,
  dates: readonly string[],
): Map<string, DayMark> {
  return new Map(
    dates.map((date, index) => {
      const isStreak = index >= dates.length - daysAway;
      const status = isStreak ? 'absent' : markOf(random, presence);
      const remark = REMARKS[status];
      return [
        date,
        { status, remarks: remark && random.chance(0.25) ? random.pick(remark) : null },
      ];
    }),
  );
}

function markOf(random: Random, presence: number): AttendanceStatus {
  if (!random.chance(presence)) return random.chance(0.2) ? 'excused' : 'absent';
  return random.chance(0.035) ? 'late' : 'present';
}
