/*
 * Offers two kinds of message behind one "Send Message" action and opens the send screen for the
 * one chosen. Nothing is sent or queued here: the choice travels only as the mode parameter of the
 * route. RoundActions hands its content a choose function, and each tile wraps its navigation in
 * it rather than calling the router directly.
 */
import { Image, type ImageSource } from 'expo-image';
import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { RoundActions } from '@/screenkit/actions/RoundActions';

/**
 * Each mode is both the React key of its tile and the value given to the send route, so it must be
 * unique and one that the route understands. The labels are in English and are translated when
 * drawn.
 */
const CHOICES = [
  {
    mode: 'report',
    label: 'Send Report',
    picture: require('@/assets/icons/send-report-solid.png') as ImageSource,
  },
  {
    mode: 'alert',
    label: 'Send Alert',
    picture: require('@/assets/icons/send-alert-solid.png') as ImageSource,
  },
] as const;

/** Begins a message to parents: a report or an alert. */
export function MessageActions() {
  const { paint, text, tint } = usePresentation();
  const router = useRouter();
  // Above a scale of 1.4 each tile takes a full row, so that its label has room; at exactly 1.4
  // two still share one.
  const isLargeType = useFontScale() > 1.4;
  return (
    <RoundActions
      icon="sms"
      label="Send Message"
      hint="Choose a report or an alert"
      title="Send Message"
    >
      {(choose) => (
        <>
          <Text style={paint(homeType.body)}>{text('What would you like to send?')}</Text>
          <View style={styles.tiles}>
            {CHOICES.map(({ mode, label, picture }) => (
              <PressSurface
                key={mode}
                role="button"
                aria-label={text(label)}
                tone="light"
                radius={radius.xl}
                onPress={choose(() =>
                  router.push({ pathname: '/messages/send', params: { mode } }),
                )}
                containerStyle={isLargeType ? styles.wide : styles.half}
                faceStyle={styles.tile}
              >
                <Image source={picture} tintColor={tint(color.primary)} style={styles.picture} />
                <Text style={paint([homeType.rowTitle, styles.label])}>{text(label)}</Text>
              </PressSurface>
            ))}
          </View>
          <Text style={paint(homeType.body)}>
            {text('Review recipients and delivery channels before queueing.')}
          </Text>
        </>
      )}
    </RoundActions>
  );
}

/**
 * The basis is 45% because the gap needs room too. In a row 300 wide with a gap of 12, two tiles
 * of 135 make 282 and fit, while two halves of 150 would make 312 and wrap. flexGrow then shares
 * out the rest.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space[3] },
  half: { flexGrow: 1, flexBasis: '45%' },
  wide: { flexBasis: '100%' },
  tile: {
    minHeight: space[32],
    alignItems: 'center',
    justifyContent: 'center',
    gap: space[3],
    padding: space[4],
    backgroundColor: color.secondary,
  },
  picture: { width: space[10], height: space[10] },
  label: { textAlign: 'center', color: color.textInverse },
});
