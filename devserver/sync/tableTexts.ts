type Sent = { rows: readonly object[]; text: Buffer };

/**
 * The rows of tables as JSON. Most tables stay as they were from one sync to the next, so the last
 * text of each is kept; rows are never changed in place.
 */
export class TableTexts {
  private readonly lastSent = new Map<string, Sent>();

  textOf(name: string, rows: readonly object[]): Buffer {
    const last = this.lastSent.get(name);
    const isSame =
      last?.rows.length === rows.length && rows.every((row, index) => row === last.rows[index]);
    if (last && isSame) return last.text;
    const text = Buffer.from(JSON.stringify(rows));
    this.lastSent.set(name, { rows, text });
    return text;
  }
}
