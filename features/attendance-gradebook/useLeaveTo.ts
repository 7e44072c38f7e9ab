import { type Href, useNavigation, useRouter } from 'expo-router';

type StackedScreen = { name: string; params?: object };

/** A page that others lead back to. */
type Place = { screen: string; params: Record<string, string>; address: Href };

export const classPage = (classId: string): Place => ({
  screen: 'classes/[classId]/index',
  params: { classId },
  address: `/classes/${classId}`,
});

/** The gradebook, opened at a grading period unless it lies beneath. */
export const gradebookPage = (classId: string, period: number | string = 1) => ({
  screen: 'classes/[classId]/grades',
  params: { classId },
  address: `/classes/${classId}/grades?quarter=${period}` as const,
});

export const scoresPage = (classId: string, itemId: string): Place => ({
  screen: 'classes/[classId]/items/[itemId]',
  params: { classId, itemId },
  address: `/classes/${classId}/items/${itemId}`,
});

/**
 * How many screens to close to get back to a page, or null when it is not beneath. Where another
 * class's screen lies between, which may hold unsaved marks, only the one in front closes.
 */
export function screensAbove(screens: readonly StackedScreen[], place: Place): number | null {
  const index = screens.findLastIndex(
    (screen) =>
      screen.name === place.screen &&
      Object.entries(place.params).every(([key, value]) => parameter(screen, key) === value),
  );
  if (index === -1) return null;
  const isInTheWay = screens.slice(index + 1, -1).some((screen) => {
    const classId = parameter(screen, 'classId');
    return classId !== undefined && classId !== place.params.classId;
  });
  return isInTheWay ? 1 : screens.length - 1 - index;
}

const parameter = ({ params }: StackedScreen, key: string) =>
  (params as Record<string, unknown> | undefined)?.[key];

/** Leaves for a page: back to it when it lies beneath, so that there are never two. */
export function useLeaveTo() {
  const navigation = useNavigation();
  const router = useRouter();
  return (place: Place) => {
    const above = screensAbove(navigation.getState()?.routes ?? [], place);
    if (above) router.dismiss(above);
    else router.replace(place.address);
  };
}
