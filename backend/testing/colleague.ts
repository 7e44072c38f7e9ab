import demoAccount from '@/devserver/demoAccount.json';
import type { Random } from '@/devserver/seeds/random';
import { addClass, enrol } from './classroom';
import type { PhoneStorage } from './phoneStorage';
import type { App } from './signedInApp';
import type { Credentials } from './teacherAccounts';

/** How the numbers of the colleague's learners begin: it tells them apart in the phone's files. */
const LEARNERS = '77000';

/** A colleague who borrows a phone now and then, and leaves work of their own on it. */
export class Colleague {
  /** Learners who were on this phone alone at the end of the last visit. */
  private unsent: string[] = [];
  private added = 0;

  constructor(
    private readonly credentials: Credentials,
    private readonly random: Random,
    private readonly phone: number,
  ) {}

  /** Signs the teacher out, the colleague in and out, and the teacher in again. */
  async borrow(app: App, storage: PhoneStorage): Promise<string> {
    await app.signOut();
    const colleagueId = await app.signIn(this.credentials);
    const kept = await this.readUnsent(app);
    const lost = this.unsent.filter((lrn) => !kept.includes(lrn));
    if (lost.length > 0) throw new Error(`The colleague's unsent learners ${lost} are gone.`);
    this.unsent = [];
    if (this.random.chance(0.6)) await app.sync();
    if ((await app.database.collection('attendance').count()) > 0) {
      throw new Error('The colleague sees marks of the teacher.');
    }
    if ((await app.keptDrafts.countUnsavedWork()).count > 0) {
      throw new Error('The colleague sees unsaved marks of the teacher.');
    }
    if (this.random.chance(0.5)) await this.addLearner(app);

    const end = this.random.pick(['whose session ends', 'who signs out', 'who is removed']);
    const isErased = end !== 'whose session ends';
    if (isErased) app.accounts.armSignOutErase();
    else this.unsent = await this.readUnsent(app);
    await app.signOut();
    // Without room the account could not be closed, and an open one isn't removed.
    const isClosed = storage.mishap?.kind !== 'no room';
    if (end === 'who is removed' && isClosed) await app.accounts.removeSavedAccount(colleagueId);
    if (isErased && !storage.mishap && storage.databases.contain(`Learner ${LEARNERS}`)) {
      throw new Error("The colleague's learners can still be read in the phone's files.");
    }
    await app.signIn(demoAccount);
    return end;
  }

  private async readUnsent({ database }: App): Promise<string[]> {
    const found = await database.sql<{ lrn: string }>(
      "SELECT lrn FROM students WHERE _status <> 'synced'",
    );
    return found.map(({ lrn }) => lrn);
  }

  private async addLearner(app: App): Promise<void> {
    const { database } = app;
    if ((await database.collection('school_years').count()) === 0) return;
    const { schoolId, classId } = await addClass({ database, ownerId: app.userId() }, 0);
    this.added += 1;
    const lrn = `${LEARNERS}${this.phone}${this.added}`;
    await database.write((block) => enrol(block, schoolId, classId, lrn));
  }
}
