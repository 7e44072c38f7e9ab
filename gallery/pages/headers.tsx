import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { ListFilterBar } from '@/screenkit/headers/ListFilterBar';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';

/** A pushed page with everything that a scaffold can hold. */
export default function Headers() {
  const { paint, text } = usePresentation();
  const [refreshes, setRefreshes] = useState(0);
  const [starred, setStarred] = useState(false);
  const back = useBackOr('/gallery' as never);

  return (
    <Screen
      onRefresh={async () => {
        await new Promise((done) => setTimeout(done, 1500));
        setRefreshes((count) => count + 1);
      }}
      header={
        <ScreenHeader
          title="Grade 8 Sampaguita"
          subtitle="Science · 45 learners"
          eyebrow="School Year 2026–2027"
          onBack={back}
          secondaryAction={
            <HeaderButton
              icon="star"
              label="Star"
              selected={starred}
              onPress={() => setStarred(!starred)}
            />
          }
          moreMenu={[
            { label: 'Edit Class', icon: 'edit', onPress: () => setRefreshes(0) },
            { label: 'Class Schedule', icon: 'date', onPress: () => {}, disabled: true },
            {
              label: 'Archive Class',
              icon: 'archive',
              tone: 'danger',
              onPress: () => {},
              afterDismiss: true,
            },
          ]}
        />
      }
      footer={<Button label="Save Changes" />}
    >
      <ListFilterBar
        pickerName="School Year"
        pickerLabel="School Year 2026–2027"
        onPicker={() => {}}
        viewIcon="view-list"
        onSort={() => {}}
        onView={() => {}}
      />
      <Text style={[paint(homeType.body), styles.note]}>{`Refreshed ${refreshes}`}</Text>
      {Array.from({ length: 14 }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the cards never move.
        <View key={index} style={paint(styles.card)}>
          <Text style={paint(homeType.rowTitle)}>{`${text('Attendance')} ${index + 1}`}</Text>
        </View>
      ))}
    </Screen>
  );
}

const styles = StyleSheet.create({
  note: { marginTop: space[3] },
  card: {
    marginTop: space[3],
    padding: space[5],
    borderRadius: radius.lg,
    backgroundColor: color.surfaceCard,
  },
});
