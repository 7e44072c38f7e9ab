import { parseArgs } from 'node:util';
import type { checkRisks } from './risk/riskCheck';

// The nightly at-risk check of a running server: npx tsx devserver/checkRisks.ts [--port 54321]
async function main(): Promise<void> {
  const { values } = parseArgs({ options: { port: { type: 'string', default: '54321' } } });
  const answer = await fetch(`http://127.0.0.1:${values.port}/dev/checkRisks`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: '{}',
  });
  if (!answer.ok) throw new Error(await answer.text());
  const { open, classes, leftOut } = (await answer.json()) as ReturnType<typeof checkRisks>;
  console.log(`${classes} classes checked, ${open} flags open`);
  for (const { classId, reason } of leftOut) console.log(`Class ${classId} left out: ${reason}`);
}

main().catch((error) => {
  console.error(error);
  process.exit(1);
});
