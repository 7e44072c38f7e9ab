import { useNavigation, useRouter } from 'expo-router';

const CLASS_PAGE = 'classes/[classId]/index';

type StackedScreen = { name: string; params?: object };

/** How many screens lie above the class's own page, or null when it is not beneath. */
export function screensAboveClass(
  screens: readonly StackedScreen[],
  classId: string,
): number | null {
  const place = screens.findLastIndex(
    ({ name, params }) =>
      name === CLASS_PAGE && (params as { classId?: string } | undefined)?.classId === classId,
  );
  return place === -1 ? null : screens.length - 1 - place;
}

/** Leaves for the class's page: back to it when it lies beneath, so that there are never two. */
export function useLeaveToClass(classId: string) {
  const navigation = useNavigation();
  const router = useRouter();
  return () => {
    const above = screensAboveClass(navigation.getState()?.routes ?? [], classId);
    if (above) router.dismiss(above);
    else router.replace(`/classes/${classId}`);
  };
}
