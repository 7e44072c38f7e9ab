/*
 * Lays out the app's pictures in titled rows: marks, mascot clips, screen art, poses and state
 * art. The last three rows are built by mapping over the tables and the list that the picture
 * modules export, so an entry added there appears here without an edit. The page's own state is a
 * play count that both clips share, and the colour scheme decides which wordmark is drawn.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { useAppAppearance } from '@/presentation/appearance';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Screen } from '@/screenkit/page/Screen';
import { ElomMascot } from '@/screenkit/pictures/ElomMascot';
import { ElomMotion } from '@/screenkit/pictures/ElomMotion';
import { ELOM_MASCOT_VARIANTS } from '@/screenkit/pictures/mascotPoses';
import { SCREEN_ART, ScreenArt, type ScreenArtName } from '@/screenkit/pictures/ScreenArt';
import { STATE_ART, StateArt, type StateArtName } from '@/screenkit/pictures/StateArt';
import { SvgWordmarkTeacherDark, SvgWordmarkTeacherLight } from '@/screenkit/pictures/Wordmark';
import { RefreshMark } from '@/screenkit/refresh/RefreshMark';

export default function Pictures() {
  const { scheme } = useAppAppearance();
  // Both clips receive this count and the button raises it by one, so each press hands them a
  // value they have not had before (0, 1, 2).
  const [play, setPlay] = useState(0);
  // Any scheme other than 'dark' takes the light wordmark. The capital letter matters, because JSX
  // reads a lowercase tag as a built-in element.
  const Wordmark = scheme === 'dark' ? SvgWordmarkTeacherDark : SvgWordmarkTeacherLight;

  // The marks make their shared values inline, which keeps the hook order stable only because all
  // three are rendered unconditionally; do not move them into a condition or a loop.
  return (
    <Screen>
      <Row title="Marks">
        <Wordmark width={160} height={64} />
        <RefreshMark morph={useSharedValue(0)} active={useSharedValue(false)} />
        <RefreshMark morph={useSharedValue(0.5)} active={useSharedValue(false)} />
        <RefreshMark morph={useSharedValue(1)} active={useSharedValue(true)} />
      </Row>
      <Row title="Clips">
        <ElomMotion clip="greeting" size={150} mode="loop" restMs={4000} play={play} />
        <ElomMotion clip="creating" size={150} mode="once" play={play} />
        <Button label="Try Again" onPress={() => setPlay(play + 1)} />
      </Row>
      <Row title="Screens">
        {(Object.keys(SCREEN_ART) as ScreenArtName[]).map((name) => (
          <ScreenArt key={name} name={name} />
        ))}
      </Row>
      <Row title="Poses">
        {ELOM_MASCOT_VARIANTS.map((variant) => (
          <ElomMascot key={variant} variant={variant} size="sm" />
        ))}
      </Row>
      <Row title="States">
        {(Object.keys(STATE_ART) as StateArtName[]).map((name) => (
          <StateArt key={name} name={name} />
        ))}
      </Row>
    </Screen>
  );
}

/**
 * Returns a fragment, so the heading and its pictures become separate children of the screen and
 * the space between sections comes from the title's own margins.
 */
function Row({ title, children }: { title: string; children: ReactNode }) {
  const { paint } = usePresentation();
  return (
    <>
      <Text role="heading" style={[paint(homeType.section), styles.title]}>
        {title}
      </Text>
      <View style={styles.row}>{children}</View>
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: space[6], marginBottom: space[3] },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space[3] },
});
