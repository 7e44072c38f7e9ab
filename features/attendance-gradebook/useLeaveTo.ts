import { type Href, useNavigation, useRouter } from 'expo-router';

type StackedScreen = { name: string; params?: object };

/** A page that others lead back to. */
type Place = { screen: string; params: Record<string, string>; address: Href };

export const classPage = (classId: string): Place => ({
  screen: 'classes/[classId]/index',
  params: { classId },
  address: `/classes/${classId}`,
});

export const gradebookPage = (classId: string): Place => ({
  screen: 'classes/[classId]/grades',
  params: { classId },
  address: `/classes/${classId}/grades`,
});

export const scoresPage = (classId: string, itemId: string): Place => ({
  screen: 'classes/[classId]/items/[itemId]',
  params: { classId, itemId },
  address: `/classes/${classId}/items/${itemId}`,
});

/** How many screens lie above a page, or null when it is not beneath. */
export function screensAbove(screens: readonly StackedScreen[], place: Place): number | null {
  const isPlace = ({ name, params }: StackedScreen) =>
    name === place.screen &&
    Object.entries(place.params).every(
      ([key, value]) => (params as Record<string, unknown> | undefined)?.[key] === value,
    );
  const index = screens.findLastIndex(isPlace);
  return index === -1 ? null : screens.length - 1 - index;
}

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
