type Listener = (changed: ReadonlySet<string>) => void;

export function makeChangeFeed() {
  const subscriptions = new Set<{ tables: readonly string[]; listener: Listener }>();

  return {
    subscribe(tables: readonly string[], listener: Listener) {
      const subscription = { tables, listener };
      subscriptions.add(subscription);
      return () => {
        subscriptions.delete(subscription);
      };
    },

    notify(changed: ReadonlySet<string>) {
      for (const { tables, listener } of [...subscriptions]) {
        const heard = new Set(tables.filter((table) => changed.has(table)));
        if (heard.size === 0) continue;
        try {
          listener(heard);
        } catch (error) {
          // The rows are saved: a listener's fault is its own, and must not look like a failed save.
          setTimeout(() => {
            throw error;
          });
        }
      }
    },
  };
}
