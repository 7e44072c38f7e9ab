import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWindowSize } from '@/platform/window';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ElomMotion } from '@/screenkit/pictures/ElomMotion';
import { AUTH_INSET } from '../kit/authInset';
import { SvgGroundSplash } from './SvgGroundSplash';

/** The ground's drawing, as parts of the picture's side. */
const GROUND = { width: 0.84, centreY: 0.89, aspect: 252 / 58 };

/** The least width and height of the mascot: any smaller, it is a speck. */
const LEAST_SIDE = space[12];

/** The mascot greets in the room that the texts leave. */
export function ArtStage() {
  const { tint } = usePresentation();
  const { width } = useWindowSize();
  const [height, setHeight] = useState(0);
  const side = Math.max(0, Math.min(width - 4 * AUTH_INSET, height - space[2]));
  const groundWidth = GROUND.width * side;
  const groundHeight = groundWidth / GROUND.aspect;

  return (
    <View
      style={styles.stage}
      onLayout={({ nativeEvent }) => setHeight(Math.trunc(nativeEvent.layout.height))}
    >
      {side >= LEAST_SIDE && (
        <View style={{ width: side, height: side }}>
          <View
            style={[
              styles.ground,
              { top: GROUND.centreY * side - groundHeight / 2, left: (side - groundWidth) / 2 },
            ]}
          >
            <SvgGroundSplash
              width={groundWidth}
              height={groundHeight}
              color={tint(color.surfaceHomeWash, 'background')}
            />
          </View>
          <ElomMotion clip="greeting-large" mode="once" size={side} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  stage: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: space[4],
  },
  ground: { position: 'absolute' },
});
