import { AUTH_CALLBACK_URL, PASSWORD_RESET_URL } from '@/backend/client';
import { isUsedLink, noteUsedLink } from '@/backend/session/usedLinks';
import { links } from '@/platform/links';

/**
 * The address for a link that the phone brings; the router asks for it. At the start the phone names
 * the link with which the app's task once began. That may be long ago: another may have been tapped
 * since, and one from an e-mail works only once.
 */
export async function redirectSystemPath({ path, initial }: { path: string; initial: boolean }) {
  if (!initial) return path;
  const link = links.latest() ?? path;
  return (await hasDoneItsWork(link)) ? '/' : link;
}

async function hasDoneItsWork(link: string): Promise<boolean> {
  const isMailed = [AUTH_CALLBACK_URL, PASSWORD_RESET_URL].some((page) => link.startsWith(page));
  if (!isMailed) return false;
  const [, query] = link.split('?');
  const code = new URLSearchParams(query).get('code');
  if (code) return isUsedLink(code);
  // Without a code it only has something to tell, which is told once.
  const isTold = await isUsedLink(link);
  if (!isTold) await noteUsedLink(link);
  return isTold;
}
