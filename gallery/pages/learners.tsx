import { useDeferredValue, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStudentAvatars } from '@/backend/avatars/studentAvatarStore';
import { AVATAR_WALLS } from '@/domain/people/studentAvatar';
import { randomUuid } from '@/platform/uuid';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { CalendarSheet } from '@/screenkit/calendar/CalendarSheet';
import { FilterChips } from '@/screenkit/filters/FilterChips';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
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
  grade: `${7 + (index % 6)}`,
}));

const GRADES = ['7', '8', '9', '10', '11', '12'];
const TODAY = new Date(2026, 8, 16);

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

/** A long list under a large title: it can be pulled to refresh and filtered. */
export default function Learners() {
  const { paint, text } = usePresentation();
  const [refreshes, setRefreshes] = useState(0);
  const [grade, setGrade] = useState('all');
  // The chip answers at once, and the rows follow in small steps.
  const shownGrade = useDeferredValue(grade);
  const learners = LEARNERS.filter(
    (learner) => shownGrade === 'all' || learner.grade === shownGrade,
  );
  const [day, setDay] = useState(TODAY);
  const [choosesDay, setChoosesDay] = useState(false);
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
      header={
        <ScreenHeader
          title={text('Students')}
          onBack={useBackOr()}
          trailing={
            <HeaderButton icon="date" label="Choose Date" onPress={() => setChoosesDay(true)} />
          }
        />
      }
      headerOverlay={control.indicator}
    >
      <PullRefresh control={control}>
        <ScreenList
          data={learners}
          keyExtractor={(learner) => learner.id}
          renderItem={({ item }) => <Learner {...item} />}
          onScroll={onScroll}
          ListHeaderComponent={
            <>
              <ScreenLargeTitle />
              <Text style={paint(homeType.meta)}>{`Refreshed ${refreshes}`}</Text>
              <FilterChips
                scroll
                label="Grade Level"
                chips={[
                  { key: 'all', label: 'All', count: LEARNERS.length },
                  ...GRADES.map((key) => ({ key, label: `Grade ${key}` })),
                ]}
                value={grade}
                onChange={setGrade}
                contentContainerStyle={styles.chips}
              />
            </>
          }
        />
      </PullRefresh>
      <CalendarSheet
        visible={choosesDay}
        selected={day}
        now={TODAY}
        onDismiss={() => setChoosesDay(false)}
        onSelect={setDay}
      />
    </Screen>
  );
}

function Learner({ id, name, grade }: (typeof LEARNERS)[number]) {
  const { paint } = usePresentation();
  return (
    <PressSurface role="button" pressDelay={ROW_PRESS_DELAY} faceStyle={styles.row}>
      <TintedAvatar studentId={id} name={name} size={44} />
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{name}</Text>
        <Text style={paint(homeType.meta)}>{`Grade ${grade}`}</Text>
      </View>
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  chips: { marginVertical: space[3] },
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
