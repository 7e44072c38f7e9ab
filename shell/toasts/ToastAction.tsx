import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { layout, space } from '@/presentation/tokens/sizes';
import { actionType } from './ActionFitProbe';

type ToastActionProps = {
  /** Translated already, as the message is. */
  label: string;
  message: string;
  isBusy: boolean;
  onPress: () => void;
};

export function ToastAction({ label, message, isBusy, onPress }: ToastActionProps) {
  return (
    <PressSurface
      role="button"
      aria-label={`${label}: ${message}`}
      aria-busy={isBusy}
      disabled={isBusy}
      tone="light"
      radius={layout.touchTarget / 2}
      onPress={onPress}
      faceStyle={styles.target}
    >
      <View style={styles.pill}>
        <Text style={[actionType, styles.label, isBusy && styles.hidden]}>{label}</Text>
        {isBusy && (
          <View style={styles.spinner}>
            <ActivityIndicator size="small" color={color.textInverse} />
          </View>
        )}
      </View>
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  target: {
    justifyContent: 'center',
    minWidth: layout.touchTarget,
    minHeight: layout.touchTarget,
  },
  pill: {
    justifyContent: 'center',
    minHeight: space[8],
    borderRadius: space[4],
    paddingHorizontal: space[3],
    backgroundColor: color.textPrimary,
  },
  label: { flexShrink: 1, textAlign: 'center', color: color.textInverse },
  hidden: { opacity: 0 },
  spinner: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
