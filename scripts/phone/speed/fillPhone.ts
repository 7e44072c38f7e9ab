import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { startDevServer } from '@/devserver/startDevServer';
import { STARTS_AT, signIn, turnOn } from '../phone';
import { makePhoneStorage } from '../phoneStorage';
import { fileDatabases } from './fileDatabases.mjs';
import { makeMeter } from './meter.mjs';

/** Signs the teacher in and leaves in the folder what a phone keeps after a year. */
async function fillPhone(bundle: string, folder: string) {
  const databases = fileDatabases(folder, makeMeter());
  const storage = makePhoneStorage(databases);
  const backend = await startDevServer({ port: 0, dataDir: null, seed: 'big', now: STARTS_AT });
  const phone = await turnOn({ backendUrl: backend.url, storage, bundle });
  await signIn(phone);
  const uploads = () => backend.control.requests({ path: '/functions/v1/sync-push' }).length;
  await phone.until(() => uploads() > 0, 'The first sync did not end.');
  await phone.see(/^Up Next/);
  databases.close();
  writeFileSync(join(folder, 'secrets.json'), JSON.stringify([...storage.secrets]));
}

const [bundle = '', folder = ''] = process.argv.slice(2);
fillPhone(bundle, folder).then(
  () => process.exit(),
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
