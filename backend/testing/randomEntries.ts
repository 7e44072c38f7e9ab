/*
 * Makes random entries in one class through the apps of several phones and notes in a shared
 * ledger what each place ought to hold, a place being a text such as "1001 2026-06-01". beginClass
 * has to run first, since it sets the class, school and quiz ids that the other methods work on.
 * Most edits choose a target, tell the story and then save through enterAll, which keeps a note of
 * doubt ready while the save runs and records the value as certain afterwards. One save counter
 * runs on across classes, so values built from it can be told apart.
 */
import type { Random } from '@/devserver/seeds/random';
import type { AttendanceStatus } from '@/domain/school/attendance';
import { addClass, clearAttendance, enrol, saveScores, takeAttendance } from './classroom';
import type { EntryLedger } from './entryLedger';
import { RandomContacts } from './randomContacts';
import type { App } from './signedInApp';
import { UnsavedMarks } from './unsavedMarks';

const DATES = ['2026-06-01', '2026-06-02'];
const STATUSES: AttendanceStatus[] = ['present', 'absent', 'late', 'excused'];
/**
 * With so few numbers, two phones soon pick the same learner, which leads to the double entries
 * that someLearners has to deal with.
 */
const LEARNERS = [1, 2, 3, 4, 5, 6];
const DAY_MS = 24 * 60 * 60 * 1000;

/**
 * One row of the roster query, a student joined with an enrolment. SQL comparisons come back as 0
 * or 1, hence the number in isKnown.
 */
type Enrolled = {
  id: string;
  lrn: string;
  /** The server has the learner. */
  isKnown: 0 | 1;
  enrolmentId: string;
  droppedAt: string | null;
};

/** What a teacher enters at random on several phones, in one class after another. */
export class RandomEntries {
  classId = '';
  /** Notes what is being saved, should the phone die meanwhile: it may have been saved or not. */
  noteDoubt = () => {};

  private readonly contacts: RandomContacts;
  /**
   * Indexed by phone, with gaps until a phone first leaves a mark.
   */
  private readonly unsaved: UnsavedMarks[] = [];
  private itemId = '';
  private schoolId = '';
  /**
   * Is not reset by beginClass, so a number found in a record later points to a single save.
   */
  private saves = 0;
  private classes = 0;

  constructor(
    private readonly random: Random,
    private readonly ledger: EntryLedger,
    private readonly app: (phone: number) => App,
    private readonly tell: (phone: number, what: string) => void,
  ) {
    // Bound because RandomContacts calls it as a plain function. Contact edits thereby set the
    // same noteDoubt as the entries made here.
    const enter = this.enterAll.bind(this);
    this.contacts = new RandomContacts(random, app, tell, enter);
  }

  /** Opens another class on the first phone. */
  async beginClass(): Promise<void> {
    // Has to come before addLearner, as lrnOf takes its thousands from this counter.
    this.classes += 1;
    this.tell(0, `begins class ${this.classes}`);
    const { classId, schoolId } = await addClass(this.teacherOn(0), 0);
    // The scores given are save numbers, which keep growing over the classes, so the quiz needs a
    // high maximum.
    const item = await this.app(0).database.write((block) =>
      block.collection('grade_items').create({
        classId,
        quarter: 1,
        component: 'written_work',
        name: 'Quiz',
        maxScore: 9999,
      }),
    );
    // From here on the methods work on the new class. addLearner and changeContact below already
    // read these fields.
    Object.assign(this, { classId, schoolId, itemId: item.id });
    // The class may start with fewer than three learners, since addLearner skips one that is
    // already there: picks of 4, 4 and 2 give two.
    for (let learner = 0; learner < 3; learner += 1) await this.addLearner(0);
    await this.changeContact(0);
  }

  /**
   * Asks the app afresh on each call, because a restart puts another app in the phone's place.
   */
  private teacherOn(phone: number) {
    const { database, userId } = this.app(phone);
    return { database, ownerId: userId() };
  }

  /**
   * Learner 2 is "1002" in the first class and "2002" in the second, so places of different
   * classes do not collide in the ledger.
   */
  private readonly lrnOf = (learner: number) => String(1000 * this.classes + learner);

  /** Notes one value as entered in several places once it is saved. */
  private enter(
    phone: number,
    places: readonly string[],
    value: string | null,
    save: () => Promise<unknown>,
  ): Promise<void> {
    const entered = Object.fromEntries(places.map((place) => [place, value]));
    return this.enterAll(phone, () => entered, save);
  }

  /**
   * The values come from a function that is read when they are noted, so a caller may settle them
   * during the save. If the save throws, nothing is noted as certain and noteDoubt stays set for
   * the caller to use or discard.
   */
  private async enterAll(
    phone: number,
    entered: () => Record<string, string | null>,
    save: () => Promise<unknown>,
  ): Promise<void> {
    const note = (isCertain: boolean) => {
      for (const [place, value] of Object.entries(entered())) {
        this.ledger.note(phone, place, value, isCertain);
      }
    };
    // Has to be in place before the save starts, as the phone may die at any point within it.
    this.noteDoubt = () => note(false);
    await save();
    // Reset once the save is through, or a later death would cast doubt on a value that is surely
    // stored.
    this.noteDoubt = () => {};
    note(true);
  }

  /** The learners on the phone's class list, while the class is open for recording. */
  private async roster(phone: number): Promise<Enrolled[]> {
    // Gives rows, not learners: one lrn can appear twice, and dropped learners are included. If
    // the class is archived or deleted on this phone the list is empty, which makes the edits that
    // start from it do nothing.
    return this.app(phone).database.sql(
      `SELECT students.id, lrn, students._status <> 'created' AS isKnown,
         enrollments.id AS enrolmentId, dropped_at AS droppedAt
       FROM students JOIN enrollments ON student_id = students.id JOIN classes ON classes.id = class_id
       WHERE is_archived = 0 AND class_id = ? AND students.deleted_at IS NULL
         AND enrollments.deleted_at IS NULL AND classes.deleted_at IS NULL ORDER BY lrn`,
      [this.classId],
    );
  }

  /** Some of the roster. Who stands there twice, entered on both phones, is recorded twice. */
  private async someLearners(phone: number, share: number) {
    const roster = (await this.roster(phone)).filter(({ droppedAt }) => !droppedAt);
    // The chance is drawn once per lrn, so double rows are chosen or left out together and cannot
    // disagree about one place. Rows 1002, 1002 and 1004 with 1002 chosen give one lrn and two
    // ids.
    const lrns = [...new Set(roster.map(({ lrn }) => lrn))];
    const chosen = lrns.filter(() => this.random.chance(share));
    return {
      lrns: chosen,
      ids: roster.filter(({ lrn }) => chosen.includes(lrn)).map(({ id }) => id),
    };
  }

  async saveMarks(phone: number): Promise<void> {
    const { lrns, ids } = await this.someLearners(phone, 0.6);
    if (ids.length === 0) return;
    const date = this.random.pick(DATES);
    this.saves += 1;
    const note = `save ${this.saves}`;
    // The statuses do not go to the ledger. The note, such as "save 7", is stored as the remark
    // and is the value compared later.
    const marks = Object.fromEntries(ids.map((id) => [id, this.random.pick(STATUSES)]));
    this.tell(phone, `${note} marks ${lrns.join(' ')} on ${date}`);
    const places = lrns.map((lrn) => `${lrn} ${date}`);
    await this.enter(phone, places, note, () =>
      takeAttendance(this.teacherOn(phone), this.classId, date, marks, note),
    );
  }

  /**
   * Writes nothing to the ledger. The mark stays with the phone's UnsavedMarks until
   * collectUnsaved.
   */
  async leaveUnsaved(phone: number): Promise<void> {
    if ((await this.roster(phone)).length === 0) return;
    this.saves += 1;
    const register = `${this.classId}:${this.random.pick(DATES)}`;
    this.tell(phone, `leaves mark ${this.saves} unsaved`);
    this.unsaved[phone] ??= new UnsavedMarks();
    await this.unsaved[phone].leave(this.app(phone), register, `learner ${this.saves}`);
  }

  collectUnsaved = async (phone: number) => this.unsaved[phone]?.collect(this.app(phone));

  /**
   * Does without enterAll because doubt and certainty cover different places: doubt takes in all
   * six learners on the date, certainty just those whom clearAttendance returns.
   */
  async clearMarks(phone: number): Promise<void> {
    if ((await this.roster(phone)).length === 0) return;
    const date = this.random.pick(DATES);
    // Whoever stands in the register is known only when it is cleared.
    this.noteDoubt = () => {
      for (const place of this.placesOfAll(date)) this.ledger.note(phone, place, null, false);
    };
    const lrns = await clearAttendance(this.teacherOn(phone), this.classId, date);
    this.noteDoubt = () => {};
    this.tell(phone, `clears ${lrns.join(' ')} on ${date}`);
    for (const lrn of lrns) this.ledger.note(phone, `${lrn} ${date}`, null);
  }

  async score(phone: number): Promise<void> {
    const { lrns, ids } = await this.someLearners(phone, 0.3);
    const item = await this.app(phone).database.collection('grade_items').find(this.itemId);
    if (ids.length === 0 || !item || item.deletedAt) return;
    this.saves += 1;
    this.tell(phone, `scores ${lrns.join(' ')} with ${this.saves}`);
    const places = lrns.map((lrn) => `${lrn} quiz`);
    // The score is saved as a number but noted as text, the form in which storedFacts reads it
    // back.
    await this.enter(phone, places, String(this.saves), () =>
      saveScores(this.teacherOn(phone), this.itemId, ids, this.saves),
    );
  }

  /** The same learner may be entered on both phones. */
  async addLearner(phone: number): Promise<void> {
    const { database } = this.app(phone);
    const lrn = this.lrnOf(this.random.pick(LEARNERS));
    const [open] = await database.sql(
      'SELECT 1 FROM classes WHERE id = ? AND is_archived = 0 AND deleted_at IS NULL',
      [this.classId],
    );
    // Asks this phone's database alone, so two phones that have not synced can both enter the same
    // lrn.
    const known = await database.collection('students').where({ lrn }).count();
    const waits = await database.write(async (block) => {
      // A learner who waits in this list has to count as present too, or the same phone would
      // enter the lrn again.
      const held =
        await block.keyValues.get<{ raw?: { lrn?: string } }[]>('elom_review_changes_v1');
      return held?.some(({ raw }) => raw?.lrn === lrn) ?? false;
    });
    if (!open || known > 0 || waits) return;
    this.tell(phone, `adds ${lrn}`);
    await this.enter(phone, [`${lrn} enrolled`], 'yes', () =>
      database.write((block) => enrol(block, this.schoolId, this.classId, lrn)),
    );
  }

  /** Of a learner who was entered on both phones, the edits before they met are given up. */
  async editLearner(phone: number): Promise<void> {
    const known = (await this.roster(phone)).filter(({ isKnown }) => isKnown);
    if (known.length === 0) return;
    const { id, lrn } = this.random.pick(known);
    this.saves += 1;
    const suffix = `edit ${this.saves}`;
    this.tell(phone, `gives ${lrn} the suffix ${suffix}`);
    await this.enter(phone, [`${lrn} suffix`], suffix, () =>
      this.app(phone).database.write((block) =>
        block.collection('students').update(id, { suffix }),
      ),
    );
  }

  changeContact = (phone: number) => this.contacts.change(phone, this.classId);

  async dropOrTakeBack(phone: number): Promise<void> {
    const roster = await this.roster(phone);
    if (roster.length === 0) return;
    const { lrn, enrolmentId, droppedAt: earlier } = this.random.pick(roster);
    this.saves += 1;
    // Takes the save number as days after 1970-01-01, so save 3 gives "1970-01-04" and no two
    // drops share a date.
    const droppedAt = earlier ? null : new Date(this.saves * DAY_MS).toISOString().slice(0, 10);
    this.tell(phone, droppedAt ? `drops ${lrn} on ${droppedAt}` : `takes ${lrn} back`);
    const value = droppedAt ? `until ${droppedAt}` : 'yes';
    await this.enter(phone, [`${lrn} enrolled`], value, () =>
      this.app(phone).database.write((block) =>
        block.collection('enrollments').update(enrolmentId, { droppedAt }),
      ),
    );
  }

  async deleteQuiz(phone: number): Promise<void> {
    const { database } = this.app(phone);
    const item = await database.collection('grade_items').find(this.itemId);
    // An empty roster also stands for a class that is archived on this phone.
    if (!item || item.deletedAt || (await this.roster(phone)).length === 0) return;
    const deletedAt = new Date();
    this.tell(phone, 'deletes the quiz');
    // Notes null for all six learners, with or without a score. A place without rows can still
    // pass as null when the walk confirms it.
    await this.enter(phone, this.placesOfAll('quiz'), null, () =>
      database.write(async (block) => {
        const scores = block.collection('grade_scores');
        // Read inside the write block, so that the scores marked are those live at the moment the
        // quiz goes.
        const live = await scores.where({ gradeItemId: item.id, deletedAt: null }).fetch();
        await scores.updateAll(live.map(({ id }) => ({ id, deletedAt })));
        await block.collection('grade_items').update(item.id, { deletedAt });
      }),
    );
  }

  private readonly placesOfAll = (what: string) =>
    LEARNERS.map((learner) => `${this.lrnOf(learner)} ${what}`);
}
