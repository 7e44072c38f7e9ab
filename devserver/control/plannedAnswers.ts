/** How the next calls of one kind are answered instead of the usual way. */
export type PlannedAnswer = {
  /** How the request line begins: "POST /functions/v1/sync-push", with its query if it matters. */
  call: string;
  /** Without a status, the call is answered as usual, after the delay. */
  status?: number;
  code?: string;
  message?: string;
  /** Replaces the whole answer. */
  body?: unknown;
  retryAfter?: string | number;
  delayMs?: number;
  /** Ends the connection without an answer. */
  drop?: boolean;
  /** How many calls are answered so; one unless given. */
  times?: number;
};

export class PlannedAnswers {
  private plans: (PlannedAnswer & { times: number })[] = [];

  add(plan: PlannedAnswer): void {
    this.plans.push({ ...plan, times: plan.times ?? 1 });
  }

  take(requestLine: string): PlannedAnswer | null {
    const plan = this.plans.find(({ call }) => requestLine.startsWith(call));
    if (!plan) return null;
    plan.times -= 1;
    this.plans = this.plans.filter(({ times }) => times > 0);
    return plan;
  }

  clear(): void {
    this.plans = [];
  }
}
