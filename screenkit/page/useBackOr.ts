import { type Href, useRouter } from 'expo-router';
import { useHomeAddress } from './useHomeAddress';

/**
 * What the back button of a page does. After a reload or a link from outside nothing lies beneath
 * the page: then its parent takes its place.
 */
export function useBackOr(parent: Href = '/') {
  const router = useRouter();
  const home = useHomeAddress();
  return () => {
    if (router.canGoBack()) router.back();
    else router.replace(parent === '/' ? home : parent);
  };
}
