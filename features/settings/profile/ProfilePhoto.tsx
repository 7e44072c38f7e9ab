import { StyleSheet, View } from 'react-native';
import { FittingText } from '@/platform/views/fittingText';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useUnhurried } from '@/presentation/useUnhurried';
import { PhotoAvatar } from '@/screenkit/avatars/PhotoAvatar';

/** The frame's width in points. */
export const PROFILE_PHOTO_FRAME = 128;

type ProfilePhotoProps = {
  name: string;
  uri: string | null;
  /** Runs when the photo is pressed, which is a button only with it. */
  onChoose?: () => void;
  disabled?: boolean;
};

export function ProfilePhoto({ name, uri, onChoose, disabled = false }: ProfilePhotoProps) {
  const { paint, text, tint } = usePresentation();
  const unhurried = useUnhurried();
  const frame = [styles.frame, { borderColor: tint(color.textPrimary) }];
  const photo = <PhotoAvatar name={name} uri={uri} size={PHOTO} />;
  if (!onChoose) return <View style={paint(frame)}>{photo}</View>;
  return (
    <PressSurface
      role="button"
      aria-label={text('Choose profile photo')}
      accessibilityHint={text('Opens your photo library')}
      disabled={disabled}
      onPress={unhurried(onChoose)}
      radius={PROFILE_PHOTO_FRAME / 2}
      containerStyle={styles.place}
      faceStyle={frame}
    >
      {photo}
      <View style={paint(styles.wash)} />
      <View style={styles.invitation}>
        <Icon name="camera" size="lg" color={color.textPrimary} />
        <View style={paint(styles.pill)}>
          <FittingText
            leastScale={0.8}
            maxFontSizeMultiplier={LARGEST_LABEL}
            style={paint(styles.label)}
          >
            {text('Choose image')}
          </FittingText>
        </View>
      </View>
    </PressSurface>
  );
}

const INSET = space[1];
const PHOTO = PROFILE_PHOTO_FRAME - 2 * (borderWidth.focus + INSET);
/** More doesn't fit into the circle. */
const LARGEST_LABEL = 1.2;

const styles = StyleSheet.create({
  place: { alignSelf: 'center' },
  frame: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: PROFILE_PHOTO_FRAME,
    height: PROFILE_PHOTO_FRAME,
    borderWidth: borderWidth.focus,
    borderRadius: PROFILE_PHOTO_FRAME / 2,
    backgroundColor: color.surfaceCard,
  },
  wash: {
    position: 'absolute',
    width: PHOTO,
    height: PHOTO,
    borderRadius: PHOTO / 2,
    opacity: 0.45,
    backgroundColor: color.surfaceCard,
  },
  invitation: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space[1],
  },
  pill: {
    paddingHorizontal: space[2],
    paddingVertical: space[0.5],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceCard,
  },
  label: { ...typeface('sansSemibold', 'xs', 'snug'), color: color.textPrimary },
});
