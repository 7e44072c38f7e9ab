/*
 * Drives three phones of one teacher against a school server through random steps drawn from a
 * seed, and checks the records after each sequence. runSequence opens the phones once, begins a
 * class, syncs, takes the steps, settles until nothing waits and then compares the apps and the
 * school with the ledger. The entries object writes to that ledger what was entered, while sync
 * tells it what a phone may now know and what it shows as sent. Apps are replaced whenever a phone
 * restarts, but the storages stay, so steps look the app up through app(phone) rather than keep
 * it.
 */
import demoAccount from '@/devserver/demoAccount.json';
import { Random } from '@/devserver/seeds/random';
import type { SyncPhase } from '@/domain/sync/syncOutcome';
import { checkCounts, checkRecords } from './checkRecords';
import { Colleague } from './colleague';
import { EntryLedger } from './entryLedger';
import { holdBackCallsOf, loseAnswerOf } from './network';
import { type Mishap, NO_ROOM, newPhoneStorage, type PhoneStorage } from './phoneStorage';
import { RandomEntries } from './randomEntries';
import { storedFacts } from './recordedFacts';
import type { School } from './school';
import { type App, openApp } from './signedInApp';
import type { Credentials } from './teacherAccounts';

const PUSH = '/functions/v1/sync-push';
const BUSY_PHASES = ['downloading', 'applying', 'uploading'] as const;
const PHONES = [0, 1, 2];
const HOUR_MS = 60 * 60 * 1000;
const DAY_MS = 24 * HOUR_MS;
const MOST_STEPS_AT_ONCE = 15;
const MOST_SETTLING_ROUNDS = 12;
const MOST_HOURS_AT_ONCE = 3;
/** After one round in which nothing moved, a sync that its phone had no room for may still go on. */
const QUIET_ROUNDS = 2;
/** A phone's clock is right, or weeks off. */
const CLOCKS_AHEAD_MS = [0, 40 * DAY_MS, -40 * DAY_MS];

/**
 * The size means two things: takeOneOf reads it as a weight, suffer as the highest number of
 * storage uses to draw from.
 */
type Step = [size: number, take: () => Promise<unknown>];

/**
 * A teacher with three phones, a bad line and a strict server. The phones are lent, die, run full, lose
 * their keys, have wrong clocks, sync at once and upload late. Each sequence of steps is about a class
 * of its own; what was recorded in the earlier ones has to stay right.
 */
export class RandomWalk {
  /** What happened, for the developer. */
  readonly story: string[] = [];

  /**
   * Shared with the entries and the colleagues. One more draw anywhere shifts those that follow,
   * so the same seed then tells another story.
   */
  private readonly random: Random;
  private readonly ledger = new EntryLedger();
  /**
   * Empty until startPhones. Restarting a phone replaces its entry.
   */
  private readonly apps: App[] = [];
  /**
   * Outlives the apps: a killed phone opens its next app on the same storage.
   */
  private readonly storages: PhoneStorage[] = PHONES.map(() => newPhoneStorage());
  private readonly colleagues: Colleague[];
  private readonly entries: RandomEntries;
  /**
   * Puts the network back after uploadLate or syncWithoutAnswer. It is kept after use, so suffer
   * may call the last one again.
   */
  private hearAgain = () => {};
  /** Uploads that were given up, and may still arrive. */
  private lateUploads: ReturnType<typeof holdBackCallsOf>['late'] = [];
  /** How far the server's time has run ahead of the phones', which take their logins for good ones. */
  private hoursPassed = 0;

  constructor(
    private readonly school: School,
    colleague: Credentials,
    seed: number,
  ) {
    this.random = new Random(seed);
    // The apps are passed as a lookup because none is open yet, and because later ones replace
    // them.
    this.entries = new RandomEntries(
      this.random,
      this.ledger,
      (phone) => this.app(phone),
      (phone, what) => this.tell(phone, what),
    );
    // The colleagues on the three phones share one login.
    this.colleagues = PHONES.map((phone) => new Colleague(colleague, this.random, phone));
  }

  async runSequence(steps: number): Promise<void> {
    if (this.apps.length === 0) await this.startPhones();
    await this.entries.beginClass();
    // The class was made on the first phone, which therefore syncs first. The others can then
    // fetch it; without it their rosters are empty and their entries do nothing.
    for (const phone of PHONES) await this.sync(phone);
    for (let step = 0; step < steps; step += 1) await this.takeStep();
    await this.settle();
    // An upload that arrives now changes the server after the phones came to rest, so they have to
    // settle once more before the check.
    if (await this.letUploadsArrive()) await this.settle();
    for (const phone of PHONES) await this.entries.collectUnsaved(phone);
    await checkRecords(this.school, this.ledger, this.apps);
  }

  private tell(phone: number | null, what: string) {
    // Phones count from 0 in the code and from 1 in the story; null stands for the server.
    this.story.push(`${phone === null ? 'server' : `phone ${phone + 1}`}: ${what}`);
  }

  private app(phone: number): App {
    const app = this.apps[phone];
    if (!app) throw new Error(`Phone ${phone + 1} is off.`);
    return app;
  }

  private storage(phone: number): PhoneStorage {
    const storage = this.storages[phone];
    if (!storage) throw new Error(`There is no phone ${phone + 1}.`);
    return storage;
  }

  private async startPhones(): Promise<void> {
    for (const phone of PHONES) {
      const app = await openApp(this.school, this.storage(phone));
      this.apps[phone] = app;
      await app.signIn(demoAccount);
      await app.sync();
    }
  }

  private async takeStep(): Promise<void> {
    const phone = this.random.pick(PHONES);
    // The numbers are weights, not percentages. They add up to 251, so saving marks comes up about
    // once in eight steps and deleting the quiz about once in 125. The phone is drawn beforehand
    // even for steps that do not use it.
    await this.takeOneOf([
      [30, () => this.entries.saveMarks(phone)],
      [10, () => this.entries.clearMarks(phone)],
      [12, () => this.entries.score(phone)],
      [12, () => this.entries.addLearner(phone)],
      [6, () => this.entries.editLearner(phone)],
      [6, () => this.entries.dropOrTakeBack(phone)],
      [15, () => this.entries.changeContact(phone)],
      [2, () => this.entries.deleteQuiz(phone)],
      [8, () => this.entries.leaveUnsaved(phone)],
      [30, () => this.sync(phone)],
      [8, () => this.editDuringSync(phone)],
      [15, () => this.syncTogether()],
      [8, () => this.syncWithoutAnswer(phone)],
      [8, () => this.uploadLate(phone)],
      [5, () => this.letUploadsArrive()],
      [4, () => this.restart(phone)],
      [4, () => this.dieInSync(phone)],
      [12, () => this.suffer(phone, 'death')],
      [8, () => this.suffer(phone, 'no room')],
      [4, () => this.loseKeys(phone)],
      [10, () => this.setClock(phone)],
      [4, () => this.letHoursPass()],
      [4, () => this.lend(phone)],
      [10, () => this.archiveOnServer()],
      [5, () => this.archiveOnPhone(phone)],
      [6, () => this.refuseSomething(phone)],
      [5, () => this.tryHeldAgain(phone)],
    ]);
  }

  private async takeOneOf(steps: readonly Step[]): Promise<void> {
    const weights = steps.reduce((sum, [weight]) => sum + weight, 0);
    let place = this.random.between(1, weights);
    for (const [weight, step] of steps) {
      // Each step owns as many numbers as its weight. A draw of 35 leaves 5 after the first weight
      // of 30 and -5 after the next of 10, so the second step runs.
      place -= weight;
      if (place > 0) continue;
      await step();
      return;
    }
  }

  private async sync(phone: number): Promise<void> {
    // Read before the sync starts, because what reaches the server meanwhile, say from another
    // phone in syncTogether, need not have come down to this one.
    const before = this.ledger.arrived();
    const outcome = await this.app(phone).sync();
    this.tell(phone, `syncs: ${JSON.stringify(outcome)}`);
    await checkCounts(this.app(phone));
    // The counts are checked after a failed sync too, but the ledger learns from a completed one
    // alone.
    if (outcome.status !== 'synced') return;
    this.ledger.learn(phone, before);
    await this.confirmSent(phone);
  }

  /** Notes what the phone shows as sent. */
  private async confirmSent(phone: number): Promise<void> {
    const rows = await storedFacts(this.app(phone));
    const { quarantinedCount, reviewCount } = this.app(phone).useConnectivityStore.getState();
    const anyWaits = quarantinedCount + reviewCount > 0;
    this.ledger.confirm(phone, (place, value) => {
      const here = rows.filter((row) => row.place === place);
      // A place without rows passes every(), so empty rows alone prove little. The phone must also
      // have no quarantined or reviewed change that could still concern the place.
      if (value === null) return !anyWaits && here.every(({ isSent, isLive }) => isSent && !isLive);
      // One matching row is enough, since a learner entered on two phones can have two rows for
      // one place.
      return here.some((row) => row.isLive && row.isSent && row.value === value);
    });
  }

  /** Waits until the running sync of the phone is in the middle of something. */
  private async waitForPhase(phone: number): Promise<SyncPhase> {
    const phase = this.random.pick(BUSY_PHASES);
    await new Promise<void>((resolve) => {
      // The subscription hears changes and not the present state, so callers start the sync first.
      // The wait also ends when the sync stops without reaching the phase, as it may with nothing
      // to upload; otherwise it would hang.
      const stop = this.app(phone).useConnectivityStore.subscribe(({ syncing, progress }) => {
        if (syncing && progress?.phase !== phase) return;
        stop();
        resolve();
      });
    });
    return phase;
  }

  /** Lets the sync take some of its many steps in the database. */
  private async letTurnsPass(phone: number): Promise<void> {
    const turns = this.random.between(0, MOST_STEPS_AT_ONCE);
    for (let turn = 0; turn < turns; turn += 1) await this.app(phone).database.sql('SELECT 1');
  }

  private async editDuringSync(phone: number): Promise<void> {
    // Gives the sync something to upload, provided the class is open on the phone.
    await this.entries.saveMarks(phone);
    if (this.random.chance(0.3)) await this.archiveOnServer();
    // Keeps the upload waiting for its answer a little, so that the edits below can fall into it.
    this.school.control.answerNext({ call: `POST ${PUSH}`, delayMs: 15 });
    // Not awaited until the end, so the edits run beside it. It goes to the app directly and not
    // through this.sync, so the ledger learns nothing from this run.
    const syncing = this.app(phone).sync();
    this.tell(phone, `syncs, and is ${await this.waitForPhase(phone)}`);
    for (let saves = this.random.between(1, 4); saves > 0; saves -= 1) {
      await this.letTurnsPass(phone);
      if (this.random.chance(0.3)) await this.entries.clearMarks(phone);
      if (this.random.chance(0.3)) await this.entries.changeContact(phone);
      await this.entries.saveMarks(phone);
    }
    this.tell(phone, `had been syncing: ${JSON.stringify(await syncing)}`);
  }

  /** As when the teacher comes home and all phones find the same Wi-Fi. */
  private async syncTogether(): Promise<void> {
    // Gives the phones changes of their own, so that their uploads can meet at the server.
    for (const phone of PHONES) await this.entries.changeContact(phone);
    this.tell(null, 'is called by all phones at once');
    const delayMs = this.random.between(0, 20);
    this.school.control.answerNext({ call: `POST ${PUSH}`, delayMs });
    await Promise.all(PHONES.map((phone) => this.sync(phone)));
  }

  /** The phone gives its upload up, and the server gets it later. */
  private async uploadLate(phone: number): Promise<void> {
    this.tell(phone, 'gives up an upload that is still on its way');
    const { late, restore } = holdBackCallsOf(PUSH);
    this.hearAgain = restore;
    await this.sync(phone);
    this.hearAgain();
    // Copied after the sync, because the list fills while calls are being held back.
    this.lateUploads.push(...late);
  }

  /** Tells whether there were any. */
  private async letUploadsArrive(): Promise<boolean> {
    const uploads = this.lateUploads;
    // Emptied before the first await, so an upload is delivered once even if others are added
    // meanwhile.
    this.lateUploads = [];
    for (const { arrive } of uploads) {
      this.tell(null, `gets a late upload: ${await (await arrive()).text()}`);
    }
    return uploads.length > 0;
  }

  private async letHoursPass(): Promise<void> {
    // Adds up over the sequences and is not set back: 2 hours and then 3 put the server 5 hours
    // ahead.
    this.hoursPassed += this.random.between(1, MOST_HOURS_AT_ONCE);
    this.school.control.setClock({ now: Date.now() + this.hoursPassed * HOUR_MS });
    this.tell(null, `is ${this.hoursPassed} hours ahead`);
  }

  private async syncWithoutAnswer(phone: number): Promise<void> {
    const isCutOff = this.random.chance(0.3);
    this.tell(phone, isCutOff ? 'is cut off before its upload' : 'hears no answer to its upload');
    // A cut-off upload is dropped here, as its late list is not kept, so unlike in uploadLate it
    // cannot arrive afterwards. In the other case the phone cannot tell whether the server took
    // the upload and has to cope with sending it again.
    const { restore } = isCutOff ? holdBackCallsOf(PUSH) : loseAnswerOf(PUSH);
    this.hearAgain = restore;
    await this.sync(phone);
    this.hearAgain();
  }

  private async restart(phone: number): Promise<void> {
    await this.app(phone).kill();
    this.apps[phone] = await openApp(this.school, this.storage(phone));
    this.tell(phone, 'starts again');
    await this.comeBack(phone);
  }

  /** The teacher goes on where the phone's session allows it, and else signs in. */
  private async comeBack(phone: number): Promise<void> {
    const app = this.app(phone);
    const { auth } = app.backendClient();
    const { data } = await auth.getSession();
    if (data.session) await app.resume();
    // A phone that died while it signed out may keep a session that the server has ended.
    const { data: known } = await this.readUser(app);
    // Compares the account and not merely the presence of a session, since the phone may still be
    // signed in as the colleague.
    if (known.user?.email === demoAccount.email) return;
    // Whoever's session is left has to be closed before the teacher signs in.
    if (data.session) await app.signOut();
    await app.signIn(demoAccount);
    this.tell(phone, 'signs the teacher in');
  }

  /** Whom the server takes the phone's session for, renewed where its hour is over. */
  private async readUser({ backendClient }: App) {
    const { auth } = backendClient();
    const answer = await auth.getUser();
    return answer.data.user ? answer : auth.refreshSession();
  }

  /** Something befalls the phone in the middle of what it does. */
  private async suffer(phone: number, kind: Mishap['kind']): Promise<void> {
    const storage = this.storage(phone);
    // Each with about as many uses of the storage as it takes.
    const [uses, step]: Step = this.random.pick<Step>([
      [7, () => this.entries.saveMarks(phone)],
      [6, () => this.entries.clearMarks(phone)],
      [6, () => this.entries.changeContact(phone)],
      [8, () => this.entries.addLearner(phone)],
      [5, () => this.entries.leaveUnsaved(phone)],
      [30, () => this.restart(phone)],
      [450, () => this.sync(phone)],
      [600, () => this.editDuringSync(phone)],
      [700, () => this.lend(phone)],
    ]);
    // The step may need fewer uses than drawn, for instance a short sync with 400 of 450. Then the
    // mishap does not strike and the step ends normally.
    const usesLeft = this.random.between(1, uses);
    // Lets the race below end at the moment of death instead of waiting for a step that was cut
    // off.
    const dying = new Promise<'dead'>((resolve) => {
      storage.mishap = { kind, usesLeft, onDeath: () => resolve('dead') };
    });
    this.tell(phone, `will meet ${kind} after ${usesLeft} uses of its storage`);
    // Lack of room is an expected failure, but just when that is the mishap at hand. Other errors
    // are thrown on and end the walk.
    const going = step().catch((error: unknown) => {
      if (kind !== 'no room' || !String(error).includes(NO_ROOM)) throw error;
      this.tell(phone, 'had no room');
    });
    const end = await Promise.race([going, dying]);
    // Cleared before restart and comeBack, which use the same storage and would otherwise run into
    // the mishap themselves.
    storage.mishap = null;
    this.hearAgain();
    if (end === 'dead') {
      // The cut-off save may or may not be stored, so its value is noted as possible rather than
      // certain.
      this.entries.noteDoubt();
      await this.restart(phone);
    } else if (kind === 'no room') {
      // The app is still alive, but a lending or restart may have stopped halfway, so the
      // teacher's session has to be restored.
      await this.comeBack(phone);
    }
    // A save that ran out of room leaves its note set. Left there, it would be recorded at the
    // next death, even one during a plain sync.
    this.entries.noteDoubt = () => {};
  }

  /** Then nothing but the databases tells whose records they hold, and either may sign in first. */
  private async loseKeys(phone: number): Promise<void> {
    await this.app(phone).kill();
    // Cleared between the two apps, so that the new one starts without the entries and the old one
    // cannot use them.
    this.storage(phone).secureEntries.clear();
    this.apps[phone] = await openApp(this.school, this.storage(phone));
    this.tell(phone, 'loses its keys');
    if (this.random.chance(0.5)) await this.lend(phone);
    else await this.comeBack(phone);
  }

  private async setClock(phone: number): Promise<void> {
    const aheadMs = this.random.pick(CLOCKS_AHEAD_MS);
    // Kept in the storage, so the wrong clock outlasts a restart.
    this.storage(phone).clockAheadMs = aheadMs;
    this.tell(phone, `has a clock that is ${aheadMs / DAY_MS} days ahead`);
  }

  private async dieInSync(phone: number): Promise<void> {
    // Deliberately not awaited, as the kill in restart cuts it short.
    void this.app(phone).sync();
    this.tell(phone, `dies while it is ${await this.waitForPhase(phone)}`);
    await this.restart(phone);
  }

  /**
   * The phones do not know of this until they sync, so they may go on recording in a class that
   * the server has archived.
   */
  private async archiveOnServer(): Promise<void> {
    const isArchived = this.random.chance(0.5);
    this.school.control.archiveClass({ id: this.entries.classId, isArchived });
    this.tell(null, isArchived ? 'archives the class' : 'restores the class');
  }

  private async archiveOnPhone(phone: number): Promise<void> {
    // Archives in about 3 of 10 cases. While the class is archived here, the phone's entries do
    // nothing.
    const isArchived = this.random.chance(0.3);
    const { database } = this.app(phone);
    const found = await database.collection('classes').find(this.entries.classId);
    if (!found) return;
    await database.write((block) => block.collection('classes').update(found.id, { isArchived }));
    this.tell(phone, isArchived ? 'archives the class' : 'restores the class');
  }

  private async refuseSomething(phone: number): Promise<void> {
    const { database } = this.app(phone);
    // Sorted over the three tables together, so that the draws below fall on the ids in a fixed
    // order.
    const unsent = await database.sql<{ id: string }>(
      `SELECT id FROM attendance WHERE _status <> 'synced'
       UNION ALL SELECT id FROM students WHERE _status <> 'synced'
       UNION ALL SELECT id FROM enrollments WHERE _status <> 'synced' ORDER BY id`,
    );
    const refused = unsent.filter(() => this.random.chance(0.2)).map(({ id }) => id);
    if (refused.length === 0) return;
    this.school.control.refuseRows({ ids: refused });
    this.tell(null, `refuses ${refused.length} records`);
  }

  private async tryHeldAgain(phone: number): Promise<void> {
    // In the remaining 3 of 10 cases the refusals stay, and changes tried again can be refused
    // once more.
    if (this.random.chance(0.7)) this.school.control.acceptAllRows({});
    const { review, userId } = this.app(phone);
    const restored = await review.restoreReviewed(userId());
    this.tell(phone, `tries ${restored} held changes again`);
  }

  private async lend(phone: number): Promise<void> {
    const end = await this.colleagues[phone]?.borrow(this.app(phone), this.storage(phone));
    this.tell(phone, `was lent to a colleague ${end}`);
  }

  /** Removes every obstacle and syncs until nothing waits. */
  private async settle(): Promise<void> {
    this.school.control.acceptAllRows({});
    this.tell(null, 'accepts everything');
    let quietRounds = 0;
    for (let round = 0; round < MOST_SETTLING_ROUNDS; round += 1) {
      let waiting = 0;
      for (const phone of PHONES) {
        await this.openClass(phone);
        const { review, userId, useConnectivityStore } = this.app(phone);
        // Before the sync, so that held changes go out in the same round.
        await review.restoreReviewed(userId());
        await this.sync(phone);
        const { pendingCount, reviewCount, lastOutcome } = useConnectivityStore.getState();
        // What a phone has just sent the other one has yet to see.
        const uploaded = lastOutcome?.status === 'synced' ? (lastOutcome.uploaded ?? 0) : 1;
        // A sync that failed counts as 1, so its round cannot pass for quiet.
        waiting += pendingCount + reviewCount + uploaded;
      }
      // Quiet rounds must follow one another: sums of 0, 2, 0 and 0 end the loop after the fourth
      // round, not the third.
      quietRounds = waiting === 0 ? quietRounds + 1 : 0;
      if (quietRounds === QUIET_ROUNDS) return;
    }
    throw new Error('The phones did not come to rest.');
  }

  private async openClass(phone: number): Promise<void> {
    this.school.control.archiveClass({ id: this.entries.classId, isArchived: false });
    const { database } = this.app(phone);
    const found = await database.collection('classes').find(this.entries.classId);
    // An unsent archiving is undone on the phone, or it would go up and archive the class again.
    // One marked as synced is left alone, since the server has just restored the class and the
    // next sync can bring that down.
    if (!found?.isArchived || found.changeStatus === 'synced') return;
    await database.write((block) =>
      block.collection('classes').update(found.id, { isArchived: false }),
    );
  }
}
