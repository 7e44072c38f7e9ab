import { StyleSheet, Text, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { AfterFirstPaint } from '../page/useAfterFirstPaint';
import { useEntrance } from '../page/useEntrance';
import { ScreenArt, type ScreenArtName } from '../pictures/ScreenArt';

export type StepIntroProps = {
  /** An English text to translate, as the description. */
  title: string;
  description: string;
  art?: ScreenArtName;
};

/** The heading of a form or of one of its steps. */
export function StepIntro({ title, description, art }: StepIntroProps) {
  const { paint, text } = usePresentation();
  const isLargeType = useIsLargeType();
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Heading style={paint(styles.title)}>{text(title)}</Heading>
        <Text style={paint(homeType.body)}>{text(description)}</Text>
      </View>
      {art && !isLargeType && <ArrivingArt name={art} />}
    </View>
  );
}

const ART_SIZE = space[24];

const OVERSHOOT = Easing.out(Easing.back(1.4));

function ArrivingArt({ name }: { name: ScreenArtName }) {
  const progress = useEntrance({ durationMs: duration.slow, easing: OVERSHOOT });
  const zoom = useAnimatedStyle(() => ({ transform: [{ scale: progress.get() }] }));
  return (
    <Animated.View style={[styles.art, zoom]}>
      <AfterFirstPaint>
        <ScreenArt name={name} size={ART_SIZE} />
      </AfterFirstPaint>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space[4] },
  texts: { flex: 1, gap: space[1] },
  art: { width: ART_SIZE, height: ART_SIZE },
  title: { ...typeface('displayBold', 'xl', 'display'), color: color.textPrimary },
});
