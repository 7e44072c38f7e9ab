import { StyleSheet, Text, View } from 'react-native';
import { cardShadow } from '@/presentation/cardParts';
import { PressSurface } from '@/presentation/PressSurface';
import { field } from '@/presentation/tokens/field';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { GoogleMark } from './GoogleMark';

type GoogleButtonProps = { onPress: () => void; disabled?: boolean };

export function GoogleButton({ onPress, disabled = false }: GoogleButtonProps) {
  const { paint, text } = usePresentation();
  return (
    // On Android a view that comes and goes takes apart all that is in it.
    <View collapsable={false} style={disabled && styles.disabled}>
      <PressSurface
        role="button"
        aria-label={text('Continue With Google')}
        aria-disabled={disabled}
        disabled={disabled}
        onPress={onPress}
        radius={radius.pill}
        estimatedHeight={field.height}
        containerStyle={cardShadow}
        faceStyle={styles.face}
      >
        <GoogleMark />
        <Text style={paint(styles.label)}>{text('Continue with Google')}</Text>
      </PressSurface>
    </View>
  );
}

const styles = StyleSheet.create({
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space[3],
    minHeight: field.height,
    paddingHorizontal: space[5],
    paddingVertical: space[3],
    backgroundColor: field.color.fill,
  },
  disabled: { opacity: 0.5 },
  label: {
    ...typeface('displaySemibold', 'base', 'display'),
    flexShrink: 1,
    color: field.color.text,
  },
});
