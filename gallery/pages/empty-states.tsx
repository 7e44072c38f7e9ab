import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';

const PLACEMENTS = ['screen', 'inline', 'compact'] as const;

export default function EmptyStates() {
  const { paint, text } = usePresentation();
  const [placement, setPlacement] = useState<(typeof PLACEMENTS)[number]>('screen');
  const next = PLACEMENTS[(PLACEMENTS.indexOf(placement) + 1) % PLACEMENTS.length] ?? 'screen';

  return (
    <Screen
      header={<ScreenHeader title={text('Classes')} onBack={useBackOr()} />}
      footer={<Button label={next} onPress={() => setPlacement(next)} />}
    >
      {placement === 'screen' ? (
        <EmptyState
          placement="screen"
          illustration="my-classes"
          title="No classes yet"
          body="Add your first class to start recording attendance and grades."
          actionLabel="Add Class"
          onAction={() => {}}
        />
      ) : (
        <View style={paint(styles.card)}>
          <EmptyState
            placement={placement}
            mascot="no-students"
            title="No students yet"
            body="Add students to this class to take attendance."
          />
          <EmptyState
            placement={placement}
            art="offline"
            title="You are offline"
            body="Connect to the internet and try again."
          />
        </View>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  card: {
    marginTop: space[3],
    borderRadius: radius.xl,
    backgroundColor: color.surfaceCard,
  },
});
