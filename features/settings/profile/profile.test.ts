import type { SupabaseClient } from '@supabase/supabase-js';
import { backendClient } from '@/backend/client';
import { uploadProfilePhoto } from '@/backend/session/profilePhoto';
import { useSessionStore } from '@/backend/session/sessionStore';
import { startDevServer } from '@/devserver/startDevServer';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import {
  isSameProfile,
  type ProfileForm,
  profileErrors,
  profileFormOf,
  tidied,
} from './profileForm';
import { saveProfile } from './saveProfile';

jest.mock('@/backend/client', () => ({ backendClient: jest.fn() }));
jest.mock('@/backend/session/profilePhoto', () => ({ uploadProfilePhoto: jest.fn() }));

const ANA: ProfileForm = {
  firstName: ' Ana Marie ',
  lastName: 'Reyes',
  nickname: '',
  honorific: 'Dr.',
  birthDate: '2/3/1990',
};
const TODAY = { year: 2026, month: 9, day: 15 };

test.each([
  ['nothing', {}, {}],
  ['a missing title', { honorific: undefined }, { honorific: 'Choose how you are addressed.' }],
  ['a day that never was', { birthDate: '02/30/1990' }, { birthDate: /real date/ }],
  ['a birth before 1900', { birthDate: '01/01/1899' }, { birthDate: /from 1900 on/ }],
  ['fifteen years to the day', { birthDate: '09/15/2011' }, {}],
  ['a day less than that', { birthDate: '09/16/2011' }, { birthDate: /younger than 15/ }],
  ['an empty name', { firstName: ' ' }, { firstName: 'Enter your first name.' }],
])('the form finds %s', (_case, change, problems) => {
  const found = profileErrors({ ...ANA, ...change }, TODAY);
  expect(Object.keys(found)).toEqual(Object.keys(problems));
  for (const [field, problem] of Object.entries(problems)) {
    expect(found[field as keyof ProfileForm]).toMatch(problem);
  }
});

test('spaces around a text are no change, and a full name alone is split', () => {
  expect(isSameProfile(ANA, { ...ANA, firstName: 'Ana Marie', nickname: ' ' })).toBe(true);
  expect(isSameProfile(ANA, { ...ANA, honorific: undefined })).toBe(false);
  expect(profileFormOf({ full_name: 'Ana Marie Reyes', honorific: 'Sir' })).toMatchObject({
    firstName: 'Ana Marie',
    lastName: 'Reyes',
    honorific: undefined,
  });
});

describe('a save', () => {
  let server: Awaited<ReturnType<typeof startDevServer>>;
  let phone: SupabaseClient;
  const tell = jest.fn();
  beforeEach(async () => {
    server = await startDevServer({ port: 0, dataDir: null, seed: 'new' });
    phone = await makeTeacherClient(server.url);
    jest.mocked(backendClient).mockReturnValue(phone);
    useSessionStore.setState({ session: (await phone.auth.getSession()).data.session });
    tell.mockClear();
  });
  afterEach(() => server.stop());

  const save = (photoUri: string | null = null) =>
    saveProfile({ form: tidied(ANA), photoUri, avatarPath: 'old.jpg', tell });
  const account = async () => (await phone.auth.getUser()).data.user?.user_metadata;
  const schoolName = async () =>
    (
      await phone
        .from('profiles')
        .select('full_name')
        .eq('id', (await phone.auth.getUser()).data.user?.id ?? '')
        .single()
    ).data?.full_name;

  test('reaches the account and the school, and keeps the rest of the account', async () => {
    jest.mocked(uploadProfilePhoto).mockResolvedValue('new.jpg');
    expect(await save('file:///photo.png')).toBe('new.jpg');
    expect(await account()).toMatchObject({
      full_name: 'Ana Marie Reyes',
      first_name: 'Ana Marie',
      honorific: 'Dr.',
      birth_date: '1990-02-03',
      avatar_path: 'new.jpg',
      elom_onboarded: true,
    });
    expect(await schoolName()).toBe('Ana Marie Reyes');
    expect(tell).not.toHaveBeenCalled();
  });

  test('goes on without the photo and without the school, and says so', async () => {
    jest.mocked(uploadProfilePhoto).mockResolvedValue(null);
    server.control.answerNext({ call: 'PATCH /rest/v1/profiles', status: 500 });
    expect(await save('file:///photo.png')).toBe('old.jpg');
    expect(await account()).toMatchObject({ first_name: 'Ana Marie', avatar_path: 'old.jpg' });
    expect(tell.mock.calls).toEqual([
      [expect.stringMatching(/^Could not upload the photo/), 'error'],
      [expect.stringMatching(/^Saved on this account/)],
    ]);
  });

  test('fails with the service’s words before the school hears of it', async () => {
    const before = await schoolName();
    server.control.answerNext({ call: 'PUT /auth/v1/user', status: 400, message: 'Not now.' });
    await expect(save()).rejects.toThrow('Not now.');
    expect(await schoolName()).toBe(before);
  });
});
