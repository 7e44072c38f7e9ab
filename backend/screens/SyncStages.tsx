import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import Animated, { FadeIn, ReduceMotion } from 'react-native-reanimated';
import type { SyncProgress } from '@/domain/sync/syncOutcome';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { SYNC_STAGES } from './syncCopy';

const ENTER = FadeIn.reduceMotion(ReduceMotion.System);

/** How far the running sync has come. */
export function SyncStages({ progress }: { progress: SyncProgress }) {
  const { paint, text, tint } = usePresentation();
  const current = SYNC_STAGES.findIndex(({ phase }) => phase === progress.phase);
  return (
    <Animated.View entering={ENTER}>
      <Card style={styles.card}>
        {SYNC_STAGES.map(({ phase, label, icon }, index) => {
          const isDone = index < current;
          const isCurrent = index === current;
          return (
            <View key={phase} style={styles.stage}>
              <View style={styles.mark}>
                {isCurrent ? (
                  <ActivityIndicator
                    size="small"
                    color={tint(color.textBrand)}
                    aria-label={text(label)}
                  />
                ) : (
                  <Icon
                    name={isDone ? 'check' : icon}
                    color={isDone ? color.successText : color.textTertiary}
                  />
                )}
              </View>
              <Text style={paint([isCurrent ? homeType.rowTitle : homeType.label, styles.label])}>
                {text(label)}
              </Text>
              <Text style={paint(homeType.meta)}>
                {text(isDone ? 'Done' : isCurrent ? 'In progress' : 'Waiting')}
              </Text>
            </View>
          );
        })}
      </Card>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space[3] },
  stage: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  mark: { width: space[6], alignItems: 'center' },
  label: { flex: 1 },
});
