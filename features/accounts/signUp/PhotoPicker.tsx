import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { color, palette } from '@/presentation/tokens/colours';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useUnhurried } from '@/presentation/useUnhurried';

const SIZE = 112;

type PhotoPickerProps = { uri?: string; disabled: boolean; onPick: () => void };

/** The round place of the teacher's photo. */
export function PhotoPicker({ uri, disabled, onPick }: PhotoPickerProps) {
  const { paint, text, tint } = usePresentation();
  const unhurried = useUnhurried();
  // A gap in the page's colour, not a line.
  const gap = { borderColor: tint(color.surfacePage, 'background') };
  return (
    <View style={styles.place}>
      <PressSurface
        role="button"
        aria-label={text(uri ? 'Change Your Profile Photo' : 'Add A Profile Photo')}
        accessibilityHint={text('Optional. Your initials are used until you add one.')}
        disabled={disabled}
        onPress={unhurried(onPick)}
        radius={SIZE / 2}
        // A line as dark as the text, so light in the dark.
        faceStyle={[styles.face, { borderColor: tint(color.textPrimary) }]}
      >
        {uri ? (
          <Image source={{ uri }} contentFit="cover" accessibilityLabel="" style={styles.photo} />
        ) : (
          <Icon name="camera" size={30} color={color.textPrimary} />
        )}
      </PressSurface>
      {uri && (
        <View aria-hidden style={[paint(styles.badge), gap]}>
          <Icon name="camera" size={22} color={color.textInverse} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { alignSelf: 'center', width: SIZE, height: SIZE },
  face: {
    alignItems: 'center',
    justifyContent: 'center',
    width: SIZE,
    height: SIZE,
    borderWidth: borderWidth.focus,
    backgroundColor: color.surfaceCard,
  },
  photo: { width: '100%', height: '100%' },
  badge: {
    position: 'absolute',
    right: -space[1],
    bottom: -space[1],
    alignItems: 'center',
    justifyContent: 'center',
    width: space[10],
    height: space[10],
    borderRadius: radius.pill,
    borderWidth: borderWidth.focus,
    backgroundColor: palette.ink[900],
    pointerEvents: 'none',
  },
});
