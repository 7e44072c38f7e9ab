import { makeOrderedWork } from '@/platform/orderedWork';
import { secureStore } from '@/platform/secureStore';
import { forgetStored } from './storedValue';

type RevertingSetting<Value> = {
  key: string;
  defaults: Value;
  failure: string;
  /** Puts a value into the store's state. Without an error, the one that stands there stays. */
  publish: (value: Value & { error?: string | null }) => void;
};

/**
 * A choice that shows at once, is written in its turn, and goes back to the last saved value when
 * its own write fails and no later choice was made.
 */
export function makeRevertingSetting<Value extends object>(setting: RevertingSetting<Value>) {
  const { key, defaults, failure, publish } = setting;
  const inTurn = makeOrderedWork();
  let changes = 0;
  let saved = defaults;

  async function change(next: Value) {
    changes += 1;
    const mine = changes;
    publish({ ...next, error: null });
    try {
      await inTurn(() => secureStore.set(key, JSON.stringify(next)));
      saved = next;
    } catch {
      if (mine === changes) publish({ ...saved, error: failure });
    }
  }

  return {
    change(next: Value) {
      void change(next);
    },
    /** Adopts the stored value, unless the teacher chose meanwhile. */
    async read(parse: (stored: string | null) => Value | null) {
      const before = changes;
      try {
        const value = parse(await secureStore.get(key));
        if (value === null || before !== changes) return;
        saved = value;
        publish(value);
      } catch {
        // Unreadable: the choices in force stay.
      }
    },
    async clear() {
      changes += 1;
      publish({ ...defaults, error: null });
      await inTurn(async () => {
        saved = defaults;
        await forgetStored(key);
      });
    },
  };
}
