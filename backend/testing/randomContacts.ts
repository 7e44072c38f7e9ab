import type { Random } from '@/devserver/seeds/random';
import type { ParentContact } from '@/records/models';
import type { App } from './signedInApp';

/** Few, so that several phones change the same one. */
const MOST_CONTACTS = 2;

/** What was entered, by place. */
export type Entered = Record<string, string>;

/** Saves something on a phone and notes what it was. */
type Enter = (phone: number, entered: () => Entered, save: () => Promise<unknown>) => Promise<void>;

/**
 * Changes the guardians of a class's learners at random, each time some columns of a contact: other
 * phones may change others of them meanwhile.
 */
export class RandomContacts {
  private changes = 0;

  constructor(
    private readonly random: Random,
    private readonly app: (phone: number) => App,
    private readonly tell: (phone: number, what: string) => void,
    private readonly enter: Enter,
  ) {}

  async change(phone: number, classId: string): Promise<void> {
    const { database } = this.app(phone);
    const learners = await database.sql<{ id: string }>(
      `SELECT students.id FROM students JOIN enrollments ON student_id = students.id
       WHERE class_id = ? AND students.deleted_at IS NULL AND enrollments.deleted_at IS NULL ORDER BY lrn`,
      [classId],
    );
    const contacts = await database.sql<{ id: string }>(
      `SELECT id FROM parent_contacts WHERE deleted_at IS NULL
         AND student_id IN (SELECT student_id FROM enrollments WHERE class_id = ?)`,
      [classId],
    );
    if (learners.length === 0) return;
    if (contacts.length === 0 || (contacts.length < MOST_CONTACTS && this.random.chance(0.2))) {
      await this.add(phone, this.random.pick(learners).id);
    } else {
      await this.edit(phone, this.random.pick(contacts).id);
    }
  }

  private async add(phone: number, studentId: string): Promise<void> {
    this.changes += 1;
    const id = crypto.randomUUID();
    const fullName = `Guardian ${this.changes}`;
    const email = `${this.changes}@elom.example`;
    this.tell(phone, `adds contact ${id} with ${email}`);
    const entered = {
      [`${id} name`]: fullName,
      [`${id} email`]: email,
      [`${id} consent`]: 'none',
      [`${id} opt-out`]: 'none',
    };
    const save = () =>
      this.app(phone).database.write((block) =>
        block.collection('parent_contacts').create({ id, studentId, fullName, email }),
      );
    await this.enter(phone, () => entered, save);
  }

  private async edit(phone: number, id: string): Promise<void> {
    const makeChange = this.random.pick([rename, move, turnConsent, turnOptOut]);
    this.changes += 1;
    const number = this.changes;
    let entered: Entered = {};
    const save = () =>
      this.app(phone).database.write(async (block) => {
        const contacts = block.collection('parent_contacts');
        // A sync may have changed it, or taken it away with its learner.
        const contact = await contacts.find(id);
        if (!contact) return;
        const { values, told } = makeChange(contact, number);
        const places = Object.entries(told).map(([what, value]) => [`${id} ${what}`, value]);
        entered = Object.fromEntries(places);
        this.tell(phone, `changes contact ${id}: ${JSON.stringify(told)}`);
        await contacts.update(id, values);
      });
    await this.enter(phone, () => entered, save);
  }
}

type Change = { values: Partial<ParentContact>; told: Entered };

const rename = (_contact: ParentContact, number: number): Change => {
  const fullName = `Guardian ${number}`;
  return { values: { fullName }, told: { name: fullName } };
};

/** Another address needs the consent anew. */
const move = (_contact: ParentContact, number: number): Change => {
  const email = `${number}@elom.example`;
  return { values: { email, consentGivenAt: null }, told: { email, consent: 'none' } };
};

const turnConsent = ({ consentGivenAt, email }: ParentContact, number: number): Change =>
  consentGivenAt
    ? { values: { consentGivenAt: null }, told: { consent: 'none' } }
    : {
        values: { consentGivenAt: new Date(number) },
        told: { consent: `${number} for ${email}` },
      };

const turnOptOut = ({ optedOut }: ParentContact, number: number): Change =>
  optedOut
    ? { values: { optedOut: false, optedOutAt: null }, told: { 'opt-out': 'none' } }
    : {
        values: { optedOut: true, optedOutAt: new Date(number) },
        told: { 'opt-out': `${number}` },
      };
