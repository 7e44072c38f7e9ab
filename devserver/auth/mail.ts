import type { Backend } from '../backend';
import { Refusal } from '../http/answers';
import type { Mail } from '../store/serverTables';

const PAUSE_S = 60;
const KEPT_MAILS = 50;

/** Mail stays on this machine: it is printed and can be read back. */
export function sendMail(backend: Backend, mail: Omit<Mail, 'id' | 'sent_at'>): void {
  const { store, clock, newId, print } = backend;
  store.put('mails', { ...mail, id: newId(), sent_at: clock.iso() });
  for (const old of lastMails(backend).slice(KEPT_MAILS)) store.delete('mails', old.id);
  print(`Mail to ${mail.to}: ${mail.pin ?? mail.browser_link ?? mail.link}`);
}

/** The mails that were sent, newest first. */
export function lastMails({ store }: Backend): Mail[] {
  return [...store.rows('mails')].reverse();
}

/**
 * Keeps an address, whether it has an account or not, from being mailed twice in a minute; an
 * account, by its id, from asking so soon for another address.
 */
export function requirePause({ store, clock, switches }: Backend, asker: string): void {
  const last = store.find('mail_requests', asker);
  const elapsedS = last ? (clock.now() - Date.parse(last.asked_at)) / 1000 : PAUSE_S;
  const waitS = Math.ceil(PAUSE_S - elapsedS);
  if (waitS > 0 && switches.mailPause) {
    const message = `For security purposes, you can only request this after ${waitS} seconds.`;
    throw new Refusal(429, 'over_email_send_rate_limit', message);
  }
  store.put('mail_requests', { id: asker, asked_at: clock.iso() });
}
