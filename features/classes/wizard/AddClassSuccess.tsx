import { StyleSheet, Text } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import { Announced } from '@/presentation/Announced';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { radius, shadow, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useActiveWorkspace } from '@/records/workspaces/useWorkspaces';
import { useEntrance } from '@/screenkit/page/useEntrance';
import type { ClassPreview } from './classPreview';
import { SubjectPreview } from './SubjectPreview';

const SETTLE = Easing.out(Easing.cubic);
const OVERSHOOT = Easing.out(Easing.back(1.6));

/** Shown for a moment after a class was created. */
export function AddClassSuccess({ preview }: { preview: ClassPreview }) {
  const { paint, text, format } = usePresentation();
  const isPersonal = useActiveWorkspace()?.isPersonal ?? true;
  const card = useEntrance({ durationMs: duration.slow, easing: SETTLE });
  const words = useEntrance({
    durationMs: duration.slow,
    delayMs: duration.base,
    easing: SETTLE,
  });
  const rise = useAnimatedStyle(() => ({
    opacity: card.get(),
    transform: [{ translateY: (1 - card.get()) * space[6] }],
  }));
  const appear = useAnimatedStyle(() => ({ opacity: words.get() }));
  return (
    <Announced
      accessible
      aria-label={format('Class created. {0} is in your classes now. Opening it.', [
        preview.subject,
      ])}
      style={styles.panel}
    >
      <Animated.View style={rise}>
        <SubjectPreview preview={preview} label="Saved on This Device" />
        <DoneBadge />
      </Animated.View>
      <Animated.View style={[styles.words, appear]}>
        <Heading style={paint(styles.title)}>{text('Class created')}</Heading>
        {isPersonal && (
          <Text style={paint([homeType.body, styles.centred])}>
            {preview.subject} {text('is in your classes now. Add students from its roster.')}
          </Text>
        )}
        <Text style={paint([homeType.rowTitle, styles.opening])}>
          {text('Opening your class…')}
        </Text>
      </Animated.View>
    </Announced>
  );
}

function DoneBadge() {
  const { paint, tint } = usePresentation();
  // A gap in the page's colour, not a line.
  const gap = { borderColor: tint(color.surfacePage, 'background') };
  const progress = useEntrance({
    durationMs: duration.slow,
    delayMs: duration.base,
    easing: OVERSHOOT,
  });
  const zoom = useAnimatedStyle(() => ({ transform: [{ scale: progress.get() }] }));
  return (
    <Animated.View style={[paint(styles.badge), gap, zoom]}>
      <Icon name="check" size="lg" strokeWidth={3} color={color.onPrimary} preserveColors />
    </Animated.View>
  );
}

const BADGE_SIZE = 56;

const styles = StyleSheet.create({
  panel: { flex: 1, justifyContent: 'center', gap: space[8], paddingHorizontal: space[5] },
  badge: {
    position: 'absolute',
    top: -space[5],
    right: space[4],
    alignItems: 'center',
    justifyContent: 'center',
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    borderWidth: space[1],
    borderRadius: radius.pill,
    backgroundColor: color.primary,
    boxShadow: shadow.primary,
  },
  words: { alignItems: 'center', gap: space[2] },
  title: { ...typeface('displayBold', '2xl', 'display'), color: color.textPrimary },
  centred: { textAlign: 'center' },
  opening: { color: color.textBrand },
});
