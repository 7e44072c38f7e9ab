import { appendFileSync, existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import type { Change, Journal } from './store';

/** How many changes go on one line when the journal is written anew. */
const LINE_LENGTH = 5000;

/** Keeps each write block as one line, so that a line cut short by a crash loses all of it. */
export function openFileJournal(file: string): { journal: Journal; changes: Change[] } {
  const changes = existsSync(file) ? readChanges(file) : [];
  return {
    changes,
    journal: {
      append: (block) => appendFileSync(file, `${JSON.stringify(block)}\n`),
      replace: (all) => rewrite(file, all),
    },
  };
}

function readChanges(file: string): Change[] {
  const latest = new Map<string, Change>();
  let count = 0;
  const lines = readFileSync(file, 'utf8').split('\n');
  // A complete line ends with a line feed: what follows the last one was cut short.
  const isCutShort = lines.pop() !== '';
  for (const line of lines) {
    for (const change of JSON.parse(line) as Change[]) {
      latest.set(`${change.table} ${change.id}`, change);
      count += 1;
    }
  }
  const changes = [...latest.values()].filter(({ row }) => row);
  if (isCutShort || count > changes.length * 2) rewrite(file, changes);
  return changes;
}

function rewrite(file: string, changes: Change[]): void {
  const lines: string[] = [];
  for (let start = 0; start < changes.length; start += LINE_LENGTH) {
    lines.push(`${JSON.stringify(changes.slice(start, start + LINE_LENGTH))}\n`);
  }
  writeFileSync(`${file}.new`, lines.join(''));
  renameSync(`${file}.new`, file);
}
