import { countFromArrival } from './tokenLife';

test("a login's end is left to the phone's clock", async () => {
  const session = { access_token: 'token', expires_in: 3600 };
  const answer = JSON.stringify({ ...session, expires_at: 1_800_000_000 });
  const call = countFromArrival(async () => new Response(answer, { status: 201 }));
  const renewed = await call('https://abc.example.com/auth/v1/token?grant_type=refresh_token');
  expect(renewed.status).toBe(201);
  expect(await renewed.json()).toEqual(session);
  expect(await (await call('https://abc.example.com/rest/v1/profiles')).text()).toBe(answer);
});
