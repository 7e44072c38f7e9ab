import { StyleSheet, Text, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { Announced } from '@/presentation/Announced';
import { Icon } from '@/presentation/Icon';
import { useLoop } from '@/presentation/loading/useLoop';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { TaskState } from './createAccount';

export type ListedTask = {
  id: string;
  /** An English text, translated when it is drawn. */
  label: string;
  state: TaskState;
  /** Already translated. */
  detail?: string;
};

/** Shows how far some work has come. A screen reader hears each task begin and end. */
export function TaskChecklist({ tasks }: { tasks: readonly ListedTask[] }) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.list}>
      {tasks.map(({ id, label, state, detail }) => (
        // Android announces a region by its own words, not by those within.
        <Announced
          key={id}
          accessible
          aria-label={`${text(label)}: ${text(SPOKEN[state])}`}
          style={styles.row}
        >
          <View style={styles.mark}>
            <TaskMark state={state} />
          </View>
          <View style={styles.texts}>
            <Text style={paint([homeType.control, state === 'pending' && styles.quiet])}>
              {text(label)}
            </Text>
            {detail ? (
              <Text style={paint([homeType.body, state === 'failed' && styles.failed])}>
                {detail}
              </Text>
            ) : null}
          </View>
        </Announced>
      ))}
    </View>
  );
}

const SPOKEN: Record<TaskState, string> = {
  pending: 'waiting',
  running: 'in progress',
  done: 'done',
  failed: 'failed',
};

function TaskMark({ state }: { state: TaskState }) {
  const { paint, tint } = usePresentation();
  switch (state) {
    case 'done':
      return (
        <View style={paint(styles.done)}>
          <Icon name="check" size="sm" color={color.onPrimaryButton} preserveColors />
        </View>
      );
    case 'failed':
      return <Icon name="at-risk" size="lg" color={color.dangerText} />;
    case 'running':
      return <Spinner />;
    case 'pending':
      // As pale as a border: an icon's colour would stand out in the dark.
      return (
        <Icon name="loading" size="lg" color={tint(color.primaryBorder, 'border')} preserveColors />
      );
  }
}

function Spinner() {
  const isStill = useReduceMotion();
  const turn = useLoop({ duration: 900, easing: Easing.linear, reverse: false });
  const rotation = useAnimatedStyle(() => ({
    transform: [{ rotate: isStill ? '0deg' : `${turn.get() * 360}deg` }],
  }));
  return (
    <Animated.View style={rotation}>
      <Icon name="loading" size="lg" color={color.primary} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  list: { gap: space[3] },
  row: { flexDirection: 'row', gap: space[3] },
  mark: { alignItems: 'center', justifyContent: 'center', width: space[6], height: space[6] },
  done: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[6],
    height: space[6],
    borderRadius: radius.pill,
    backgroundColor: color.primary,
  },
  texts: { flex: 1, gap: space[0.5] },
  quiet: { color: color.textSecondary },
  failed: { color: color.dangerText },
});
