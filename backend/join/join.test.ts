/*
 * Follows a school request from looking up a code to the approved membership, through an app on
 * fresh phone storage and a school opened for each test. The tests read secure storage directly to
 * see whether a kept code is still there: it goes once the request stands and stays after a
 * failure.
 */
import demoAccount from '@/devserver/demoAccount.json';
import { newPhoneStorage, type PhoneStorage } from '../testing/phoneStorage';
import { openSchool, type School } from '../testing/school';
import { type App, openApp } from '../testing/signedInApp';
import { signUpTeacher } from '../testing/teacherAccounts';

jest.setTimeout(60_000);

/**
 * Lower case with a trailing space, as it may be typed; it is stored trimmed and in capitals.
 */
const CODE = 'srihs-305118-7kq2xd ';
const CODE_KEY = 'elom.pending_join_code';

let school: School;
let storage: PhoneStorage;
let app: App;
beforeEach(async () => {
  school = await openSchool();
  storage = newPhoneStorage();
  app = await openApp(school, storage);
});
afterEach(() => school.close());

test('finds a school before anybody has signed in', async () => {
  const { lookUpSchoolByCode } = app.schoolLookup;
  expect(await lookUpSchoolByCode(CODE)).toMatchObject({
    status: 'found',
    schoolName: 'San Roque Integrated High School',
  });
  expect(await lookUpSchoolByCode('no code')).toEqual({ status: 'not-found' });
  // This one has the shape of a code but belongs to no school; the answer is the same.
  expect(await lookUpSchoolByCode('ZZZZ-000000-ZZZZZZ')).toEqual({ status: 'not-found' });
  expect(await app.joinRequests.submitJoinRequest('any')).toEqual({ status: 'signed-out' });
});

test('sends a kept code when the school can be asked, and asks each school once', async () => {
  await app.signIn(demoAccount);
  const { rememberPendingJoin, flushPendingJoin } = app.pendingJoin;
  // A text that the schema refuses is dropped before storage is touched.
  await rememberPendingJoin('not a code');
  expect(storage.secureEntries.has(CODE_KEY)).toBe(false);
  await rememberPendingJoin(CODE);
  await flushPendingJoin();
  expect(storage.secureEntries.has(CODE_KEY)).toBe(false);

  const { readMyJoinRequests, submitJoinRequest } = app.joinRequests;
  const { requests, error } = await readMyJoinRequests();
  expect(error).toBeNull();
  expect(requests).toMatchObject([{ status: 'pending', message: null, resolvedAt: null }]);
  const [request] = requests;
  const schoolId = request?.schoolId ?? '';
  // The flush has already sent a request, so this finds it pending and returns its id instead of
  // adding another.
  expect(await submitJoinRequest(schoolId, ' ')).toEqual({
    status: 'pending',
    requestId: request?.id,
  });

  const { readSchoolNames } = app.schoolNames;
  expect(await readSchoolNames([schoolId, 'unknown'])).toEqual({
    [schoolId]: 'San Roque Integrated High School',
  });
  await app.database.write((block) =>
    block.collection('schools').create({ id: schoolId, name: 'From the records' }),
  );
  // A name from the records goes before the one remembered with the code.
  expect(await readSchoolNames([schoolId])).toEqual({ [schoolId]: 'From the records' });

  school.control.resolveJoinRequest({ email: demoAccount.email, approve: true });
  expect(await submitJoinRequest(schoolId)).toEqual({ status: 'already-member' });
});

test('a kept code is never sent for somebody who signs in meanwhile', async () => {
  const colleague = await signUpTeacher(school, 'colleague@elom.example');
  await app.signIn(demoAccount);
  await app.pendingJoin.rememberPendingJoin(CODE);
  const warnings = jest.spyOn(console, 'warn').mockImplementation(() => {});
  const realFetch = globalThis.fetch;
  const calls = jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
    if (String(input).includes('find_school_by_join_code')) {
      // The colleague signs in while the code is being looked up, after the flush has read the
      // user. The spy goes first, so that the sign-in and the later calls use the real fetch.
      calls.mockRestore();
      await app.backendClient().auth.signInWithPassword(colleague);
    }
    return realFetch(input, init);
  });
  await app.pendingJoin.flushPendingJoin();
  // The request carried the first teacher's id under the colleague's login and was refused, so the
  // colleague has none.
  expect(await app.joinRequests.readMyJoinRequests()).toEqual({ requests: [], error: null });
  expect(storage.secureEntries.has(CODE_KEY)).toBe(true);
  warnings.mockRestore();
});

test('says in the teacher’s words what failed, and keeps the code', async () => {
  await app.signIn(demoAccount);
  const warnings = jest.spyOn(console, 'warn').mockImplementation(() => {});
  const procedure = 'POST /rest/v1/rpc/find_school_by_join_code';
  // One failure is for the lookup below and one for the flush.
  school.control.answerNext({ call: procedure, status: 500, times: 2 });
  expect(await app.schoolLookup.lookUpSchoolByCode(CODE)).toEqual({
    status: 'error',
    message: 'Could not check that code. Try again in a moment.',
  });
  await app.pendingJoin.rememberPendingJoin(CODE);
  await app.pendingJoin.flushPendingJoin();
  expect(storage.secureEntries.get(CODE_KEY)).toBe('SRIHS-305118-7KQ2XD');

  school.control.answerNext({ call: 'GET /rest/v1/join_requests', status: 500 });
  expect(await app.joinRequests.readMyJoinRequests()).toEqual({
    requests: [],
    error: 'Could not refresh your school requests.',
  });
  // Two come from the failed lookups and one from the failed read.
  expect(warnings).toHaveBeenCalledTimes(3);
  warnings.mockRestore();
});
