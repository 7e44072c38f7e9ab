/** Milliseconds that the processor has worked for this thread. */
function workedMs() {
  const { user, system } = process.threadCpuUsage();
  return (user + system) / 1000;
}

/** Measures the app's work: the time of its JavaScript, the views made and the calls of the database. */
export function makeMeter() {
  const counts = { views: 0, draws: 0, calls: 0 };
  let asideMs = 0;
  return {
    checksRules: false,
    aside(work) {
      const start = workedMs();
      try {
        return work();
      } finally {
        asideMs += workedMs() - start;
      }
    },
    madeView() {
      counts.views += 1;
    },
    drew() {
      counts.draws += 1;
    },
    calledDatabase() {
      counts.calls += 1;
    },
    read: () => ({ ms: workedMs() - asideMs, ...counts }),
  };
}
