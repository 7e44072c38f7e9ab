import type { Taken, Told } from './measure';

/** A checkout and what each step took in it, round by round. */
export type Subject = { checkout: string; told: Told[] };

const NAME_WIDTH = 30;
const CELL_WIDTH = 18;

/** A line for each step, and in it for each checkout the first time of the step and the second. */
export function printTable(subjects: Subject[]) {
  const print = (name: string, cells: string[]) =>
    console.log(name.padEnd(NAME_WIDTH) + cells.map((cell) => cell.padEnd(CELL_WIDTH)).join(''));

  console.log('Milliseconds of JavaScript (views made, database calls)\n');
  if (subjects.length > 1) {
    print(
      '',
      subjects.flatMap(({ checkout }) => [checkout, '']),
    );
  }
  print(
    '',
    subjects.flatMap(() => ['first time', 'second time']),
  );
  for (const name of new Set(subjects.flatMap(({ told }) => told.map((step) => step.name)))) {
    const cells = subjects.flatMap(({ told }) =>
      [0, 1].map((time) => cellOf(told.filter((step) => step.name === name && step.time === time))),
    );
    print(name, cells);
  }
}

function cellOf(rounds: Told[]) {
  if (rounds.length === 0) return '';
  const median = (key: keyof Taken) =>
    rounds.map(({ taken }) => Math.round(taken[key])).sort((a, b) => a - b)[rounds.length >> 1];
  return `${median('ms')} (${median('views')}, ${median('calls')})`;
}
