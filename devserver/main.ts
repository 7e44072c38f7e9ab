import { parseArgs } from 'node:util';
import { z } from 'zod';
import DEMO_ACCOUNT from './demoAccount.json';
import { OPEN_SCHOOLS } from './seeds/openSchools';
import { SEEDS } from './seeds/seed';
import { startDevServer } from './startDevServer';

async function main(): Promise<void> {
  const { values } = parseArgs({
    options: {
      port: { type: 'string', default: '54321' },
      data: { type: 'string', default: '.devserver' },
      fresh: { type: 'boolean', default: false },
      seed: { type: 'string', default: 'demo' },
    },
  });
  const { url } = await startDevServer({
    port: z.coerce.number().int().parse(values.port),
    dataDir: values.data,
    seed: z.enum(SEEDS).parse(values.seed),
    fresh: values.fresh,
    print: console.log,
  });
  console.log(`ready ${url}`);
  console.log(`Sign in as ${DEMO_ACCOUNT.email} with ${DEMO_ACCOUNT.password}`);
  console.log(`Schools to join: ${Object.keys(OPEN_SCHOOLS).join(', ')}`);
}

main().catch((error) => {
  console.error(error);
  process.exit(1);
});
