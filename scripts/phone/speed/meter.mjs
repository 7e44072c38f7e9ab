/** Milliseconds that the processor has worked for this thread. */
function workedMs() {
  const { user, system } = process.threadCpuUsage();
  return (user + system) / 1000;
}

/** Measures the app's work: the time of its JavaScript, the views made and the calls of the database. A listener hears of each. */
export function makeMeter(listener) {
  const counts = { views: 0, draws: 0, calls: 0 };
  let asideMs = 0;
  return {
    measures: true,
    aside(work) {
      const start = workedMs();
      try {
        return work();
      } finally {
        asideMs += workedMs() - start;
      }
    },
    madeView(fiber) {
      counts.views += 1;
      listener?.madeView(fiber);
    },
    drew() {
      counts.draws += 1;
    },
    calledDatabase(sql) {
      counts.calls += 1;
      listener?.calledDatabase(sql);
    },
    read: () => ({ ms: workedMs() - asideMs, ...counts }),
  };
}
