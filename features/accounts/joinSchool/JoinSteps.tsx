import { StyleSheet, Text, View } from 'react-native';
import { Figure } from '@/presentation/Figure';
import { Icon } from '@/presentation/Icon';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

const STEPS = ['Enter code', 'Confirm school', 'Get approved'];

/** How far the teacher has come on the road into a school. */
export function JoinSteps({ current }: { current: 0 | 1 | 2 }) {
  const { paint, text, format } = usePresentation();
  return (
    <Figure
      label={format('Step {0} of 3: {1}', [current + 1, text(STEPS[current])])}
      style={styles.steps}
    >
      {STEPS.map((label, index) => (
        <View key={label} style={styles.step}>
          <View style={styles.line}>
            <Connector isHidden={index === 0} isDone={index <= current} />
            <StepCircle index={index} current={current} />
            <Connector isHidden={index === STEPS.length - 1} isDone={index < current} />
          </View>
          <Text style={paint([styles.label, index === current && styles.currentLabel])}>
            {text(label)}
          </Text>
        </View>
      ))}
    </Figure>
  );
}

function Connector({ isHidden, isDone }: { isHidden: boolean; isDone: boolean }) {
  const { paint } = usePresentation();
  return (
    <View style={paint([styles.connector, isDone && styles.done, isHidden && styles.hidden])} />
  );
}

function StepCircle({ index, current }: { index: number; current: number }) {
  const { paint } = usePresentation();
  const isDone = index < current;
  const isCurrent = index === current;
  return (
    <View style={paint([styles.circle, isDone && styles.doneCircle, isCurrent && styles.current])}>
      {isDone ? (
        <Icon name="check" size="sm" color={color.onPrimary} preserveColors />
      ) : (
        <Text maxFontSizeMultiplier={1.2} style={paint([styles.number, isCurrent && styles.brand])}>
          {index + 1}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { flexDirection: 'row' },
  step: { flex: 1, alignItems: 'center', gap: space[2] },
  line: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch' },
  connector: { flex: 1, height: borderWidth.strong, backgroundColor: color.borderDefault },
  done: { backgroundColor: color.primary },
  hidden: { backgroundColor: 'transparent' },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[8],
    height: space[8],
    borderWidth: borderWidth.focus,
    borderRadius: radius.pill,
    borderColor: color.borderDefault,
    backgroundColor: color.surfacePage,
  },
  doneCircle: { borderColor: color.primary, backgroundColor: color.primary },
  current: { borderColor: color.primary, backgroundColor: color.surfaceCard },
  number: { ...typeface('sansBold', 'sm', 'snug'), color: color.textSecondary },
  brand: { color: color.textBrand },
  label: {
    ...typeface('sansSemibold', 'xs', 'normal'),
    paddingHorizontal: space[1],
    textAlign: 'center',
    color: color.textSecondary,
  },
  currentLabel: { color: color.textPrimary },
});
