import type { SupabaseClient } from '@supabase/supabase-js';
import DEMO_ACCOUNT from '../demoAccount.json';
import { type DevServer, startDevServer } from '../startDevServer';
import { makeClient, makeTeacherClient } from '../testing/testClient';

let server: DevServer;
let client: SupabaseClient;
let profile_id: string;

beforeAll(async () => {
  server = await startDevServer({ port: 0, dataDir: null, seed: 'new' });
});
beforeEach(async () => {
  server.control.reset({ seed: 'new' });
  client = await makeTeacherClient(server.url);
  profile_id = (await client.auth.getUser()).data.user?.id ?? '';
});
afterAll(() => server.stop());

async function findSchool(p_code: string): Promise<{ school_id: string; school_name: string }[]> {
  const { data, error } = await makeClient(server.url).rpc('find_school_by_join_code', { p_code });
  if (error) throw error;
  return data;
}

test('finds a school by its code, also for a visitor', async () => {
  expect(await findSchool('SRIHS-305118-7KQ2XD')).toEqual([
    { school_id: expect.any(String), school_name: 'San Roque Integrated High School' },
  ]);
  expect(await findSchool('SRIHS-305118-AAAAAA')).toEqual([]);
});

test('a teacher renames their own workspace and profile, and no other', async () => {
  const [other] = await findSchool('SRIHS-305118-7KQ2XD');
  const own = await client.from('profiles').select('personal_school_id').eq('id', profile_id);
  const school = own.data?.[0]?.personal_school_id;
  for (const id of [school, other?.school_id]) {
    const { status } = await client.from('schools').update({ name: 'Renamed' }).eq('id', id);
    expect(status).toBe(204);
  }
  const { data } = await client.from('schools').select('name').eq('id', school).single();
  expect(data).toEqual({ name: 'Renamed' });
  const [unchanged] = await findSchool('SRIHS-305118-7KQ2XD');
  expect(unchanged).toEqual(other);

  await client.from('profiles').update({ full_name: 'Andrea V.' }).eq('id', profile_id);
  const names = await client.from('profiles').select('full_name');
  expect(names.data).toEqual([{ full_name: 'Andrea V.' }]);
});

test('a request to join is sent once, and brings the school when it is approved', async () => {
  const [school] = await findSchool('SRIHS-305118-7KQ2XD');
  const school_id = school?.school_id;
  const ask = () =>
    client
      .from('join_requests')
      .insert({ school_id, profile_id, message: null })
      .select('id')
      .single();
  expect((await ask()).data).toEqual({ id: expect.any(String) });
  expect(await ask()).toMatchObject({ status: 409, error: { code: '23505' } });

  const membership = () =>
    client
      .from('school_memberships')
      .select('id')
      .eq('school_id', school_id)
      .eq('profile_id', profile_id)
      .eq('status', 'active')
      .limit(1);
  expect((await membership()).data).toEqual([]);
  server.control.resolveJoinRequest({ email: DEMO_ACCOUNT.email, approve: true });
  expect((await membership()).data).toHaveLength(1);

  const requests = await client
    .from('join_requests')
    .select('id,school_id,status,message,requested_at,resolved_at')
    .order('requested_at', { ascending: false })
    .limit(20);
  expect(requests.data).toMatchObject([{ school_id, status: 'approved', message: null }]);
});

test('shows no table to a visitor, and nobody asks in the name of another', async () => {
  const visitor = makeClient(server.url);
  for (const table of ['profiles', 'schools', 'join_requests', 'notification_queue']) {
    expect((await visitor.from(table).select('id')).data).toEqual([]);
  }
  const [school] = await findSchool('SRIHS-305118-7KQ2XD');
  const row = { school_id: school?.school_id, profile_id, message: null };
  expect((await visitor.from('join_requests').insert(row)).status).toBe(401);
  const forged = { ...row, profile_id: school?.school_id };
  expect((await client.from('join_requests').insert(forged)).status).toBe(403);
});

test('lists the sessions of an account and ends one of them', async () => {
  await makeTeacherClient(server.url);
  const sessions = await client.rpc('my_sessions', {});
  expect(sessions.data).toHaveLength(2);
  const p_session_id = sessions.data[1].id;
  expect((await client.rpc('end_my_session', { p_session_id })).data).toBe(true);
  expect((await client.rpc('end_my_session', { p_session_id })).data).toBe(false);
  const unknown = await client.rpc('no_such_procedure', {});
  expect(unknown).toMatchObject({ status: 404, error: { code: 'PGRST202' } });
});

test('keeps a photo that everybody can see and nobody can replace', async () => {
  const photo = Uint8Array.from([0xff, 0xd8, 0xff, 0xe0, 1, 2, 3]).buffer;
  const path = `${profile_id}/5b55d5d1-61cf-4c9c-9ad2-a1bf3bc14ee1.jpg`;
  const bucket = client.storage.from('avatars');
  const upload = (to: string) => bucket.upload(to, photo, { contentType: 'image/jpeg' });
  expect((await upload(path)).data).toMatchObject({ path, fullPath: `avatars/${path}` });
  expect((await upload(path)).error).not.toBeNull();
  expect((await upload(`somebody/${path.slice(37)}`)).error).not.toBeNull();

  const shown = await fetch(bucket.getPublicUrl(path).data.publicUrl);
  expect(shown.headers.get('content-type')).toBe('image/jpeg');
  expect(Buffer.from(await shown.arrayBuffer())).toEqual(Buffer.from(photo));
});
