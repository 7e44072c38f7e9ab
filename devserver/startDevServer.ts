import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { openLink, sendResetLink } from './auth/mailLinks';
import { sendPin, verifyPin } from './auth/signInPins';
import { grantToken } from './auth/tokenGrants';
import { readUser, signOut, updateUser } from './auth/userRoutes';
import { ALL_ON, type Backend } from './backend';
import { ServerClock } from './clock';
import { runControl, showMails } from './control/controlRoutes';
import { controlOf } from './control/controls';
import { PlannedAnswers } from './control/plannedAnswers';
import { RequestLog } from './control/requestLog';
import { folderShelf, memoryShelf } from './files/fileShelf';
import { showPhoto, uploadAvatar } from './files/photoRoutes';
import { addressOf, listen } from './http/httpServer';
import type { Routes } from './http/routes';
import { generateReport, notifyDispatch } from './messages/messageFunctions';
import { endMySession, findSchoolByJoinCode, mySessions, refuseProcedure } from './rest/procedures';
import { addJoinRequest, readTable, updateProfile, updateSchool } from './rest/tables';
import { areRecordsCurrent, type Seed, seedRecords } from './seeds/seed';
import { openFileJournal } from './store/fileJournal';
import { Store } from './store/store';
import { pull } from './sync/pull';
import { push } from './sync/push';
import { TableTexts } from './sync/tableTexts';

const ROUTES: Routes = {
  'POST /auth/v1/token': grantToken,
  'POST /auth/v1/otp': sendPin,
  'POST /auth/v1/verify': verifyPin,
  'GET /auth/v1/verify': openLink,
  'POST /auth/v1/recover': sendResetLink,
  'GET /auth/v1/user': readUser,
  'PUT /auth/v1/user': updateUser,
  'POST /auth/v1/logout': signOut,
  'POST /functions/v1/sync-pull': pull,
  'POST /functions/v1/sync-push': push,
  'POST /functions/v1/generate-report': generateReport,
  'POST /functions/v1/notify-dispatch': notifyDispatch,
  'POST /rest/v1/rpc/find_school_by_join_code': findSchoolByJoinCode,
  'POST /rest/v1/rpc/my_sessions': mySessions,
  'POST /rest/v1/rpc/end_my_session': endMySession,
  'POST /rest/v1/rpc/:name': refuseProcedure,
  'POST /rest/v1/join_requests': addJoinRequest,
  'PATCH /rest/v1/profiles': updateProfile,
  'PATCH /rest/v1/schools': updateSchool,
  'GET /rest/v1/:table': readTable,
  'POST /storage/v1/object/avatars/*': uploadAvatar,
  'GET /storage/v1/object/public/:bucket/*': showPhoto,
  'GET /dev/mails': showMails,
  'POST /dev/:name': runControl,
};

type DevServerOptions = {
  /** The port to listen on; 0 takes any free one. */
  port: number;
  /** Where the records are kept; null keeps them in memory. */
  dataDir: string | null;
  /** What the records begin with when there are none yet, or only outdated ones. */
  seed: Seed;
  /** What time it is for the server; it goes on from there. */
  now?: Date | number;
  /** Forgets the records that are kept. */
  fresh?: boolean;
  /** Takes lines for the developer, such as mailed PINs. */
  print?: (line: string) => void;
};

export type DevServer = Awaited<ReturnType<typeof startDevServer>>;

export async function startDevServer({
  port,
  dataDir,
  seed,
  now,
  fresh,
  print = () => {},
}: DevServerOptions) {
  const store = openStore(dataDir, fresh);
  const backend: Backend = {
    store,
    clock: new ServerClock(now),
    newId: randomUUID,
    files: dataDir === null ? memoryShelf() : folderShelf(join(dataDir, 'files')),
    print,
    switches: { ...ALL_ON },
    plannedAnswers: new PlannedAnswers(),
    refusedRows: new Map(),
    requests: new RequestLog(),
    tableTexts: new TableTexts(),
  };
  if (!areRecordsCurrent(store)) seedRecords(backend, seed);
  const server = await listen(backend, ROUTES, port);
  return {
    url: addressOf(server),
    control: controlOf(backend),
    async stop() {
      // The app may go on asking: what connected after the others were closed would hold it open.
      server.close();
      server.closeAllConnections();
      await once(server, 'close');
    },
  };
}

function openStore(dataDir: string | null, fresh = false): Store {
  if (dataDir === null) return new Store(null);
  mkdirSync(dataDir, { recursive: true });
  const { journal, changes } = openFileJournal(join(dataDir, 'records.jsonl'));
  const store = new Store(journal);
  if (!fresh) store.load(changes);
  return store;
}
