import { z } from 'zod';
import { parseJson } from '@/domain/parseJson';
import { secureStore } from '@/platform/secureStore';

const KEY = 'elom.used_links';
const MOST_KEPT = 10;

const linksSchema = z.array(z.string()).catch([]);

const readUsed = async () => linksSchema.parse(parseJson(await secureStore.get(KEY)));

/**
 * Whether a mailed link has done its work: its code was exchanged for a session, or refused for good.
 * One that met a broken connection has not. A link is named by its code; one that brings a reason in
 * place of a code by its whole address.
 */
export async function isUsedLink(name: string): Promise<boolean> {
  return (await readUsed()).includes(name);
}

/** Notes that a link has done its work. The phone may bring it again at each start of the app. */
export async function noteUsedLink(name: string): Promise<void> {
  const others = (await readUsed()).filter((used) => used !== name);
  await secureStore.set(KEY, JSON.stringify([name, ...others].slice(0, MOST_KEPT)));
}
