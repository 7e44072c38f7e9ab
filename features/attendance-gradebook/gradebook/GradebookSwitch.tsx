import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { FittingText } from '@/platform/views/fittingText';
import { useThemeColors } from '@/presentation/appearance';
import { NamedGroup } from '@/presentation/NamedGroup';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { borderWidth, layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useSelectionBoxes } from '@/screenkit/selection/useSelectionBoxes';
import type { BookView } from './bookRows';

type GradebookSwitchProps = { value: BookView; onChange: (view: BookView) => void };

const TABS: readonly { view: BookView; label: string }[] = [
  { view: 'assessments', label: 'Assessments' },
  { view: 'students', label: 'Grades' },
];

/** The two views of a gradebook. */
export function GradebookSwitch({ value, onChange }: GradebookSwitchProps) {
  const { paint, text } = usePresentation();
  const { measure, motion, select } = useSelectionBoxes(value, undefined, duration.fast);
  const { textPrimary } = useThemeColors();
  const line = useAnimatedStyle(() => ({
    width: motion.width.get(),
    opacity: motion.visible.get(),
    transform: [{ translateX: motion.x.get() }],
  }));
  return (
    <NamedGroup role="tablist" label={text('Gradebook view')} style={paint(styles.row)}>
      {TABS.map(({ view, label }) => {
        const selected = view === value;
        return (
          <View
            key={view}
            style={styles.tab}
            onLayout={({ nativeEvent }) => measure(view, nativeEvent.layout)}
          >
            <PressSurface
              role="tab"
              aria-label={text(label)}
              aria-selected={selected}
              tone="subtle"
              radius={radius.md}
              faceStyle={styles.face}
              onPress={() => {
                if (selected) return;
                select(view);
                onChange(view);
              }}
            >
              <FittingText
                leastScale={0.6}
                style={paint([homeType.control, styles.label, !selected && styles.other])}
              >
                {text(label)}
              </FittingText>
            </PressSurface>
          </View>
        );
      })}
      <Animated.View aria-hidden style={[styles.line, { backgroundColor: textPrimary }, line]} />
    </NamedGroup>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingBottom: borderWidth.focus,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.borderSubtle,
  },
  tab: { flex: 1, minWidth: 0 },
  face: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: layout.touchTarget,
    paddingHorizontal: space[2],
  },
  label: { alignSelf: 'stretch', textAlign: 'center' },
  other: { color: color.textSecondary },
  line: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    height: borderWidth.focus,
    borderRadius: radius.pill,
    pointerEvents: 'none',
  },
});
