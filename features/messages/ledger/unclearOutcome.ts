import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { outdateLedgers } from './useDeliveryLedger';

const UNCLEAR_OUTCOME =
  'The server returned an incomplete queue result. Refresh delivery status before retrying.';

/**
 * The server may have done what it was asked, or not: it gave no answer, or none that makes sense.
 * Only the delivery ledger can tell, and asking again might send everything twice.
 */
export class UnclearOutcome extends Error {
  constructor() {
    super(UNCLEAR_OUTCOME);
  }
}

/**
 * Stops waiting for a queue or retry call after a while, since the call itself may wait for ever.
 * What the server answers later changes nothing any more.
 */
export async function answerInTime<Result>(call: Promise<Result>): Promise<Result> {
  const lateAnswer = call.then(
    (result) => ({ result }),
    (error: unknown) => ({ error }),
  );
  const answer = await withTimeout(lateAnswer, TIMEOUT.sync, UNCLEAR_OUTCOME).catch(() => {
    outdateLedgers();
    throw new UnclearOutcome();
  });
  if ('error' in answer) throw answer.error;
  return answer.result;
}
