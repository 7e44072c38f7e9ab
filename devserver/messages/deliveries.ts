import type { Records } from '../backend';
import type { Delivery } from '../store/serverTables';

/** How long after its time a message is on its way, and how long until it has arrived. */
const SENDING_AFTER_MS = 3000;
const SENT_AFTER_MS = 8000;

/** The messages that a teacher queued, as far as they have come by now. */
export function readDeliveries({ store, clock, newId }: Records, userId: string): Delivery[] {
  const now = clock.now();
  return store.write(() =>
    store
      .where('notification_queue', (row) => row.queued_by === userId)
      .map((row) => {
        const moved = moveOn(row, now, newId);
        if (moved !== row) store.put('notification_queue', moved);
        return moved;
      }),
  );
}

function moveOn(row: Delivery, now: number, newId: () => string): Delivery {
  const dueAt = Date.parse(row.scheduled_for);
  let moved = row;
  if (moved.status === 'pending' && now >= dueAt + SENDING_AFTER_MS) {
    moved = { ...moved, status: 'sending', attempts: moved.attempts + 1, last_error: null };
  }
  if (moved.status === 'sending' && now >= dueAt + SENT_AFTER_MS) {
    moved = {
      ...moved,
      status: 'sent',
      sent_at: new Date(dueAt + SENT_AFTER_MS).toISOString(),
      provider_message_id: `local-${newId().slice(0, 8)}`,
    };
  }
  return moved;
}
