import { type ReactNode, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { Button } from '@/presentation/Button';
import { Heading } from '@/presentation/Heading';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { fontSize, tracking, typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { ElomMascot } from '../pictures/ElomMascot';
import type { ElomMascotVariant } from '../pictures/mascotPoses';
import { ScreenArt, type ScreenArtName } from '../pictures/ScreenArt';
import { STATE_ART, STATE_ART_SIZE, StateArt, type StateArtName } from '../pictures/StateArt';
import {
  type EmptyStatePlacement,
  PICTURE_GAP,
  SCREEN_PADDING,
  screenTopPadding,
} from './emptyStateLayout';
import { useRoomLeft } from './useRoomLeft';

type EmptyStateProps = {
  /** Whether it stands in a list, in a card, or as all that the page shows. */
  placement?: EmptyStatePlacement;
  /** One picture shows: the first that is given of these three. */
  mascot?: ElomMascotVariant;
  illustration?: ScreenArtName;
  art?: StateArtName;
  /** The size of the picture on a page that has little room left, in place of the usual one. */
  pictureSize?: number;
  /** An English text to translate, as all its texts. */
  title: string;
  body: string;
  /** The button shows with both its label and its action. */
  actionLabel?: string;
  onAction?: () => void;
  footnote?: ReactNode;
};

/** What a screen shows when it has nothing to list, or can't list it. */
export function EmptyState({
  placement = 'inline',
  title,
  body,
  actionLabel,
  onAction,
  footnote,
  pictureSize,
  ...pictures
}: EmptyStateProps) {
  const { paint, text } = usePresentation();
  const fontScale = useFontScale();
  const block = useRef<View>(null);
  const { room, measure } = useRoomLeft(block, placement === 'screen');
  const { picture, height: pictureHeight } = choosePicture(
    pictures,
    pictureSize ?? (placement === 'compact' ? 96 : undefined),
  );

  return (
    <View
      ref={block}
      collapsable={false}
      onLayout={measure}
      style={[
        styles.block,
        placements[placement],
        placement === 'screen' && {
          minHeight: room,
          paddingTop: screenTopPadding({ minHeight: room, pictureHeight, fontScale }),
        },
      ]}
    >
      <View style={styles.column}>
        {picture && (
          <View aria-hidden style={[styles.picture, { marginBottom: PICTURE_GAP[placement] }]}>
            {picture}
          </View>
        )}
        <Heading style={paint(styles.title)}>{text(title)}</Heading>
        <Text style={paint(styles.body)}>{text(body)}</Text>
        {actionLabel && onAction && (
          <View style={[styles.action, placement !== 'compact' && styles.wide]}>
            <Button variant="ink" label={actionLabel} onPress={onAction} />
          </View>
        )}
        {footnote && <View style={styles.footnote}>{footnote}</View>}
      </View>
    </View>
  );
}

type Pictures = Pick<EmptyStateProps, 'mascot' | 'illustration' | 'art'>;

function choosePicture({ mascot, illustration, art }: Pictures, wantedSize?: number) {
  if (mascot) {
    const size = wantedSize ?? 192;
    return { picture: <ElomMascot variant={mascot} size={size} />, height: size };
  }
  if (illustration) {
    const size = wantedSize ?? 160;
    return { picture: <ScreenArt name={illustration} size={size} />, height: size };
  }
  if (art && art in STATE_ART) {
    return { picture: <StateArt name={art} />, height: STATE_ART_SIZE.height };
  }
  return { picture: null, height: 0 };
}

const placements = StyleSheet.create({
  inline: { paddingVertical: space[6] },
  compact: { paddingVertical: space[4] },
  screen: { paddingBottom: SCREEN_PADDING.bottom },
});

const styles = StyleSheet.create({
  block: { width: '100%', alignItems: 'center', paddingHorizontal: space[4] },
  column: { width: '100%', maxWidth: 384, alignItems: 'center' },
  picture: { alignItems: 'center', pointerEvents: 'none' },
  title: {
    ...typeface('displayBold', 'lg', 'display'),
    letterSpacing: fontSize.lg * tracking.tight,
    textAlign: 'center',
    color: color.textPrimary,
  },
  body: {
    ...typeface('sansRegular', 'sm', 'relaxed'),
    marginTop: space[2],
    textAlign: 'center',
    color: color.textSecondary,
  },
  // In a part of a page it is as wide as its label: the page's round button may float beside it.
  action: { maxWidth: 320, marginTop: space[5] },
  wide: { width: '100%' },
  footnote: { marginTop: space[3] },
});
