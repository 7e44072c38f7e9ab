import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type EnrollmentChangeButtonProps = { isDropped: boolean; disabled?: boolean; onPress: () => void };

/** Asks to drop a learner from the class, or to take back one who was dropped. */
export function EnrollmentChangeButton({
  isDropped,
  disabled,
  onPress,
}: EnrollmentChangeButtonProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.block}>
      <Button
        {...(isDropped
          ? { label: 'Restore Enrollment', icon: 'enrolled', variant: 'neutral' }
          : { label: 'Drop From Class', icon: 'not-enrolled', variant: 'danger-tinted' })}
        size="md"
        disabled={disabled}
        onPress={onPress}
      />
      <Text style={paint([homeType.quoteNote, styles.note])}>
        {text('Existing attendance and scores are kept.')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: space[2] }, note: { textAlign: 'center' } });
