import { writeFileSync } from 'node:fs';
import { type Profiler as Inspector, Session } from 'node:inspector/promises';
import { join } from 'node:path';
import type { Fiber } from '../startApp';

const SAMPLE_MICROSECONDS = 200;
const LINES = 40;

/** Finds what a step's work is, and writes it into the folder. */
export async function makeProfiler(folder: string) {
  const session = new Session();
  session.connect();
  await session.post('Profiler.enable');
  await session.post('Profiler.setSamplingInterval', { interval: SAMPLE_MICROSECONDS });
  let places: string[] = [];
  let statements: string[] = [];

  return {
    madeView: (fiber: Fiber) => void places.push(placeOf(fiber)),
    calledDatabase: (sql: string) => void statements.push(sql.replace(/\s+/g, ' ').slice(0, 200)),
    async start() {
      places = [];
      statements = [];
      await session.post('Profiler.start');
    },
    /** Writes a list to read, and the profile itself for the browser's developer tools. */
    async stop(name: string) {
      const { profile } = await session.post('Profiler.stop');
      const file = join(folder, (name.match(/\w+/g) ?? []).join('-'));
      writeFileSync(`${file}.cpuprofile`, JSON.stringify(profile));
      const { own, whole } = timesOf(profile);
      const components = new Map([...whole].filter(([name]) => /^[A-Z]/.test(name)));
      const lists = [
        listOf('Milliseconds in a function itself', own),
        listOf('Milliseconds in a component, its hooks and all else that it calls', components),
        listOf('Milliseconds in any function with all that it calls', whole),
        listOf('Views, by the components around them', countsOf(places)),
        listOf('Calls of the database', countsOf(statements)),
      ];
      writeFileSync(`${file}.txt`, lists.join('\n'));
    },
  };
}

function listOf(title: string, figures: Map<string, number>) {
  const highest = [...figures].sort(([, a], [, b]) => b - a).slice(0, LINES);
  const lines = highest.map(([name, figure]) => `${figure.toFixed(1).padStart(9)}  ${name}\n`);
  return `${title}\n${lines.join('')}`;
}

function countsOf(names: string[]) {
  const counts = new Map<string, number>();
  for (const name of names) counts.set(name, (counts.get(name) ?? 0) + 1);
  return counts;
}

/** The view's own name and the components around it, innermost first, but for those in each of them. */
function placeOf(fiber: Fiber) {
  const names = [typeof fiber.type === 'string' ? fiber.type : 'text'];
  for (let around = fiber.return; around && names.length < 5; around = around.return) {
    const name = typeof around.type === 'function' ? around.type.name : '';
    if (name && !/^(View|Text|Animated|Context)/.test(name)) names.push(name);
  }
  return names.join(' in ');
}

/** The milliseconds in each function itself, and those with all that it calls. */
function timesOf({ nodes, samples = [], timeDeltas = [] }: Inspector.Profile) {
  const byId = new Map(nodes.map((node) => [node.id, node.callFrame]));
  const callers = new Map(
    nodes.flatMap(({ id, children = [] }) => children.map((child) => [child, id] as const)),
  );
  const own = new Map<string, number>();
  const whole = new Map<string, number>();
  for (const [place, sample] of samples.entries()) {
    const calls: string[] = [];
    for (let id: number | undefined = sample; id !== undefined; id = callers.get(id)) {
      const { functionName = '', url = '', lineNumber = 0 } = byId.get(id) ?? {};
      calls.push(url ? `${functionName || '(anonymous)'} ${url}:${lineNumber + 1}` : functionName);
    }
    const isOfApp = calls.some((call) => call.includes(' app.js:'));
    const isNative = calls.some((call) => call.startsWith('aside '));
    if (isNative || !(isOfApp || calls[0] === '(garbage collector)')) continue;
    const ms = (timeDeltas[place] ?? 0) / 1000;
    for (const call of new Set(calls)) whole.set(call, (whole.get(call) ?? 0) + ms);
    own.set(calls[0] ?? '', (own.get(calls[0] ?? '') ?? 0) + ms);
  }
  return { own, whole };
}
