import { json, NOTHING, Refusal } from '../http/answers';
import type { Handler } from '../http/routes';
import { CONTROLS, controlOf } from './controls';

/** A page in a browser can't send JSON here without asking first, and is never allowed to. */
export const runControl: Handler = ({ params, headers, body }, backend) => {
  const name = params.name as keyof typeof CONTROLS;
  if (!Object.hasOwn(CONTROLS, name)) throw new Refusal(404, 'not_found', `No control ${name}.`);
  if (headers['content-type'] !== 'application/json') {
    throw new Refusal(415, 'not_json', 'Send the input as application/json.');
  }
  const result = controlOf(backend)[name](JSON.parse(body.toString('utf8')) as never);
  return result === undefined ? NOTHING : json(result);
};

export const showMails: Handler = (_request, backend) => json(controlOf(backend).mails({}));
