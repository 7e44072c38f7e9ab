/** Numbers that look random and are the same at every start. */
export class Random {
  constructor(private state: number) {}

  /** The next number, from 0 up to, but not including, 1. */
  next(): number {
    return this.bits() / 2 ** 32;
  }

  chance(probability: number): boolean {
    return this.next() < probability;
  }

  /** A whole number, both limits included. */
  between(low: number, high: number): number {
    return low + Math.floor(this.next() * (high - low + 1));
  }

  pick<Item>(items: readonly Item[]): Item {
    return items[Math.floor(this.next() * items.length)] as Item;
  }

  /** A number around a mean, rarely more than three spreads away. */
  around(mean: number, spread: number): number {
    const sum = this.next() + this.next() + this.next() + this.next();
    return mean + (sum - 2) * Math.sqrt(3) * spread;
  }

  shuffled<Item>(items: readonly Item[]): Item[] {
    return items
      .map((item) => ({ item, place: this.next() }))
      .sort((a, b) => a.place - b.place)
      .map(({ item }) => item);
  }

  uuid(): string {
    for (let start = 0; start < UUID_PLACES.length; start += 8) {
      let bits = this.bits();
      for (let index = start; index < start + 8; index += 1) {
        uuid[UUID_PLACES[index] ?? 0] = HEX_DIGITS[bits & 15] ?? 0;
        bits >>>= 4;
      }
    }
    // The version and the variant of every random UUID.
    uuid.write('4', 14);
    uuid.write('a', 19);
    return uuid.toString('latin1');
  }

  private bits(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let bits = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    bits = (bits + Math.imul(bits ^ (bits >>> 7), 61 | bits)) ^ bits;
    return (bits ^ (bits >>> 14)) >>> 0;
  }
}

// Digits written in place: the large seed needs 140,000 ids.
const uuid = Buffer.from('00000000-0000-0000-0000-000000000000');
const HEX_DIGITS = Buffer.from('0123456789abcdef');
const UUID_PLACES = [...uuid.keys()].filter((place) => uuid.toString()[place] !== '-');
