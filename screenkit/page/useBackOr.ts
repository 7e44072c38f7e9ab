import { type Href, useRouter } from 'expo-router';

/**
 * What the back button of a page does. After a reload or a link from outside nothing lies beneath
 * the page: then its parent takes its place.
 */
export function useBackOr(parent: Href = '/') {
  const router = useRouter();
  return () => (router.canGoBack() ? router.back() : router.replace(parent));
}
