/*
 * Checks the device names drawn from user-agent texts, above all where one text names several
 * browsers or systems.
 */
import { describeDevice } from './describeDevice';

/**
 * Names both Chrome and Safari, so the cases that use it pass only while Edge is looked up before
 * Chrome, and Chrome before Safari.
 */
const CHROMIUM = 'AppleWebKit/537.36 (KHTML, like Gecko) Chrome/128.0 Safari/537.36';

test.each([
  ['the app on a phone', 'OkHttp/4.12.0', 'ELOM app on Android'],
  ['the app elsewhere', 'ELOM/12 CFNetwork/1494 Darwin/23.4', 'ELOM app'],
  [
    'Edge, which names Chrome',
    `Mozilla/5.0 (Windows NT 10.0) ${CHROMIUM} Edg/128.0`,
    'Edge on Windows',
  ],
  [
    'Android, which names Linux',
    `Mozilla/5.0 (Linux; Android 15) ${CHROMIUM}`,
    'Chrome on Android',
  ],
  [
    'an iPad, which names Mac OS X',
    'Mozilla/5.0 (iPad; CPU OS 17_0 like Mac OS X) Version/17.0 Safari/604.1',
    'Safari on iOS',
  ],
  ['only a system', 'Windows', 'Windows'],
  ['nothing known', 'curl/8.5', null],
  ['no text', '', null],
])('%s', (_case, userAgent, device) => {
  expect(describeDevice(userAgent)).toBe(device);
});
