/*
 * Runs the dev server and talks to it as callers would: with the teacher client, with plain fetch,
 * and with a raw request where the reply's encoding matters. Each test puts its server in one
 * shared variable and a hook stops it afterwards, so a test that starts a second server must stop
 * the first itself. Through server.control a test plans answers and reads the requests that came
 * in.
 */
import { appendFileSync, mkdtempSync, rmSync } from 'node:fs';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type DevServer, startDevServer } from './startDevServer';
import { pull } from './testing/syncCalls';
import { makeTeacherClient } from './testing/testClient';

let server: DevServer;
afterEach(() => server.stop());

/**
 * Port 0 lets the system pick a free port, so that runs do not collide.
 */
const startEmpty = async () => {
  server = await startDevServer({ port: 0, dataDir: null, seed: 'new' });
};

describe('records in a folder', () => {
  const dataDir = mkdtempSync(join(tmpdir(), 'records-'));
  const start = async (fresh = false) => {
    server = await startDevServer({ port: 0, dataDir, seed: 'new', fresh });
    const client = await makeTeacherClient(server.url);
    const { changes } = await pull(client);
    return { client, name: changes.schools?.created[0]?.name };
  };
  afterAll(() => rmSync(dataDir, { recursive: true }));

  test('outlive a restart, also one that cut the last line short, until a fresh start', async () => {
    const { client, name } = await start();
    const { data } = await client.from('schools').select('id').single();
    await client.from('schools').update({ name: 'Kept' }).eq('id', data?.id);
    await server.stop();
    // Half a line without an end, as if the server had been cut off while writing. The next start
    // has to pass over it and still bring back the new name.
    appendFileSync(join(dataDir, 'records.jsonl'), '[{"table":"schools","id":"');

    expect((await start()).name).toBe('Kept');
    await server.stop();
    // Starting once more shows that the start after the cut left a file that can be read again.
    expect((await start()).name).toBe('Kept');
    await server.stop();
    expect((await start(true)).name).toBe(name);
  });
});

test('answers a browser that asks before it calls', async () => {
  await startEmpty();
  const answer = await fetch(`${server.url}/functions/v1/sync-pull`, { method: 'OPTIONS' });
  expect(answer.status).toBe(204);
  expect(answer.headers.get('access-control-allow-origin')).toBe('*');
  expect(answer.headers.get('access-control-allow-headers')).toContain('x-client-info');
  // Calls under /dev get no allow-origin header, so a browser stops a page of another origin that
  // asks first.
  const refused = await fetch(`${server.url}/dev/reset`, { method: 'OPTIONS' });
  expect(refused.headers.get('access-control-allow-origin')).toBeNull();
});

test('refuses callers without the publishable key', async () => {
  await startEmpty();
  expect((await fetch(`${server.url}/rest/v1/schools`)).status).toBe(401);
});

test('answers the next calls as a test plans it', async () => {
  await startEmpty();
  const client = await makeTeacherClient(server.url);
  const call = 'POST /functions/v1/sync-pull';
  // Holds for one call: the invoke below gets the 503, the planned drop takes the next call, and
  // the plain pull after that goes through.
  server.control.answerNext({ call, status: 503, code: 'busy', retryAfter: 7 });
  const { error } = await client.functions.invoke('sync-pull', { body: {} });
  expect(error.context.status).toBe(503);
  expect(error.context.headers.get('retry-after')).toBe('7');
  expect(await error.context.json()).toMatchObject({ error: { code: 'busy' } });

  server.control.answerNext({ call, drop: true });
  await expect(pull(client)).rejects.toThrow('Failed to send a request');
  await pull(client);
  server.control.switch({ online: false });
  await expect(pull(client)).rejects.toThrow('Failed to send a request');

  // Four calls were made but three are expected: the planned 503, the dropped one and the good
  // pull. The one made while offline is not recorded, so index 2 is the pull that succeeded.
  const bodies = server.control.requests({ path: '/functions/v1/sync-pull' });
  expect(bodies).toHaveLength(3);
  expect(bodies[2]?.body).toMatchObject({ protocolVersion: 2 });
});

test('shows the requests of a test, also one without a body', async () => {
  await startEmpty();
  const client = await makeTeacherClient(server.url);
  await client.auth.signOut({ scope: 'local' });
  expect(server.control.requests({ path: '/auth/v1/logout' })).toEqual([
    { method: 'POST', path: '/auth/v1/logout', query: 'scope=local', body: null },
  ]);
});

test('a control says when there is nothing with the given id', async () => {
  await startEmpty();
  const id = 'mistyped';
  // Given a string, toThrow looks for it inside the message, so the error has to name the id.
  expect(() => server.control.archiveClass({ id })).toThrow(id);
  expect(() => server.control.setDelivery({ id, status: 'sent' })).toThrow(id);
});

test('controls work over the network, for programs and not for web pages', async () => {
  await startEmpty();
  const post = (name: string, contentType: string) =>
    fetch(`${server.url}/dev/${name}`, {
      method: 'POST',
      headers: { 'content-type': contentType },
      body: '{}',
    });
  expect(await (await post('mails', 'application/json')).json()).toEqual([]);
  // A web page may send text/plain to another origin without asking first, whereas JSON makes the
  // browser ask, so the content type has to be checked.
  expect((await post('mails', 'text/plain')).status).toBe(415);
  // Plain objects inherit toString, so a bare lookup by name would find a function; the answer
  // must still be 404.
  expect((await post('toString', 'application/json')).status).toBe(404);
});

test('sends a year of records zipped', async () => {
  server = await startDevServer({ port: 0, dataDir: null, seed: 'demo' });
  const client = await makeTeacherClient(server.url);
  const token = (await client.auth.getSession()).data.session?.access_token;
  const encoding = await new Promise((resolve, reject) => {
    const call = request(`${server.url}/functions/v1/sync-pull`, {
      method: 'POST',
      headers: {
        apikey: 'local-development-key',
        authorization: `Bearer ${token}`,
        'accept-encoding': 'gzip',
      },
    });
    call.on('response', (answer) => {
      // The body is not looked at but has to be drained, or the response never ends and its
      // connection can stay open.
      answer.resume();
      resolve(answer.headers['content-encoding']);
    });
    call.on('error', reject);
    call.end('{"lastPulledAt":null,"schemaVersion":14,"migration":null,"protocolVersion":2}');
  });
  expect(encoding).toBe('gzip');
});
