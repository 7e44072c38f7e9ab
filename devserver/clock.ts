/** The server's time, which tests may set. It goes on from there. */
export class ServerClock {
  private aheadMs = 0;

  constructor(now?: Date | number) {
    if (now !== undefined) this.set(now);
  }

  set(now: Date | number | null): void {
    this.aheadMs = now === null ? 0 : Number(now) - Date.now();
  }

  now(): number {
    return Date.now() + this.aheadMs;
  }

  iso(): string {
    return new Date(this.now()).toISOString();
  }
}
