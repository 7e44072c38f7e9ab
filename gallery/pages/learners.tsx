import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStudentAvatars } from '@/backend/avatars/studentAvatarStore';
import { AVATAR_WALLS } from '@/domain/people/studentAvatar';
import { randomUuid } from '@/platform/uuid';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { PullRefresh } from '@/screenkit/refresh/PullRefresh';
import { usePullRefresh, usePullScroll } from '@/screenkit/refresh/usePullRefresh';

const FAMILIES = [
  'Reyes',
  'Santos',
  'Cruz',
  'Bautista',
  'Ocampo',
  'Villanueva',
  'Mercado',
  'Ibañez',
];
const FIRST = ['Ana', 'Jose', 'Maria Clara', 'Paolo', 'Divina', 'Ramon', 'Liza', 'Andres', 'Tala'];

/** As many learners as a teacher of twelve classes has. */
const LEARNERS = Array.from({ length: 540 }, (_, index) => ({
  id: `learner-${index}`,
  name: `${FAMILIES[index % FAMILIES.length]}, ${FIRST[index % FIRST.length]}`,
}));

/** Faces of their own, which cost the most to draw. */
useStudentAvatars.setState({
  configs: new Map(
    LEARNERS.map(({ id }, index) => [
      id,
      JSON.stringify({
        version: 1,
        style: 'personas',
        seed: randomUuid(),
        wall: AVATAR_WALLS[index % AVATAR_WALLS.length],
      }),
    ]),
  ),
});

/** A long list under a large title that can be pulled to refresh. */
export default function Learners() {
  const { paint, text } = usePresentation();
  const { bottom } = useSafeAreaInsets();
  const [refreshes, setRefreshes] = useState(0);
  const { scrollY, onScroll } = usePullScroll();
  const control = usePullRefresh({
    refreshing: false,
    onRefresh: () => setRefreshes((count) => count + 1),
    scrollY,
    label: 'Refreshing',
  });

  return (
    <Screen
      scroll={false}
      listLargeTitle
      header={<ScreenHeader title={text('Students')} onBack={useBackOr()} />}
      headerOverlay={control.indicator}
    >
      <PullRefresh control={control}>
        <ScreenList
          data={LEARNERS}
          keyExtractor={(learner) => learner.id}
          renderItem={({ item }) => <Learner {...item} />}
          onScroll={onScroll}
          ListHeaderComponent={
            <>
              <ScreenLargeTitle />
              <Text style={paint(homeType.meta)}>{`Refreshed ${refreshes}`}</Text>
            </>
          }
          contentContainerStyle={[styles.list, { paddingBottom: bottom + space[6] }]}
        />
      </PullRefresh>
    </Screen>
  );
}

function Learner({ id, name }: { id: string; name: string }) {
  const { paint } = usePresentation();
  return (
    <PressSurface role="button" pressDelay={ROW_PRESS_DELAY} faceStyle={styles.row}>
      <TintedAvatar studentId={id} name={name} size={44} />
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{name}</Text>
        <Text style={paint(homeType.meta)}>Grade 8</Text>
      </View>
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: space[5] },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    paddingVertical: space[3],
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.borderSubtle,
  },
  texts: { flex: 1 },
});
