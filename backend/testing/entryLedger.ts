/** What a teacher entered somewhere: a value, or null for clearing it. */
type Entry = {
  place: string;
  phone: number;
  value: string | null;
  /** False when the phone died while it was saved. */
  isCertain: boolean;
  /** The server has it. */
  hasArrived: boolean;
  /** Phones that had it before them when they went on. */
  knownTo: Set<number>;
  overtakes: Set<Entry>;
};

/**
 * Remembers everything that was entered on several phones, and what may stand in each place in the
 * end: the last entry, or any of those that were made without knowing of each other.
 */
export class EntryLedger {
  private readonly entries: Entry[] = [];

  note(phone: number, place: string, value: string | null, isCertain = true): void {
    const overtaken = this.entries.filter(
      (entry) => entry.place === place && (entry.phone === phone || entry.knownTo.has(phone)),
    );
    this.entries.push({
      place,
      phone,
      value,
      isCertain,
      hasArrived: false,
      knownTo: new Set([phone]),
      overtakes: new Set(overtaken.flatMap((entry) => [entry, ...entry.overtakes])),
    });
  }

  /** The phone has taken in what the server had when its sync began. */
  learn(phone: number, arrivedBefore: ReadonlySet<object>): void {
    for (const entry of this.entries) if (arrivedBefore.has(entry)) entry.knownTo.add(phone);
  }

  arrived(): Set<object> {
    return new Set(this.entries.filter(({ hasArrived }) => hasArrived));
  }

  /** Notes what has reached the server, going by what the phone shows as sent. */
  confirm(phone: number, isSent: (place: string, value: string | null) => boolean): void {
    for (const entry of this.entries) {
      if (entry.phone === phone && isSent(entry.place, entry.value)) entry.hasArrived = true;
    }
  }

  places(): string[] {
    return [...new Set(this.entries.map(({ place }) => place))];
  }

  possibleValues(place: string): (string | null)[] {
    const entries = this.entries.filter((entry) => entry.place === place);
    const certain = entries.filter(({ isCertain }) => isCertain);
    const overtaken = new Set(certain.flatMap((entry) => [...entry.overtakes]));
    const values = entries.filter((entry) => !overtaken.has(entry)).map(({ value }) => value);
    return certain.length > 0 ? values : [...values, null];
  }
}
