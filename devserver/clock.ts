/** The server's time, which tests may set. It goes on from there, unless it is stopped. */
export class ServerClock {
  private aheadMs = 0;
  private stoppedAt: number | null = null;

  constructor(now?: Date | number) {
    if (now !== undefined) this.set(now);
  }

  /** Sets the clock; null goes back to the real time. */
  set(now: Date | number | null, isStopped = false): void {
    this.aheadMs = now === null ? 0 : Number(now) - Date.now();
    this.stoppedAt = isStopped ? Date.now() + this.aheadMs : null;
  }

  now(): number {
    return this.stoppedAt ?? Date.now() + this.aheadMs;
  }

  iso(): string {
    return new Date(this.now()).toISOString();
  }
}
