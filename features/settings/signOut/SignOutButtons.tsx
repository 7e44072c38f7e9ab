import { StyleSheet, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { space } from '@/presentation/tokens/sizes';
import type { SignOutStep } from './useSignOutSteps';

type SignOutButtonsProps = {
  phase: SignOutStep['phase'];
  isStacked: boolean;
  onSignOut: () => void;
  onErase: () => void;
  onCancel: () => void;
};

/** The answers of each phase. The one that keeps the account always comes first. */
export function SignOutButtons({
  phase,
  isStacked,
  onSignOut,
  onErase,
  onCancel,
}: SignOutButtonsProps) {
  if (phase === 'offline') {
    return <Button label="OK" variant="neutral" weight="semibold" onPress={onCancel} />;
  }
  const cell = isStacked ? undefined : styles.cell;
  const isUnsent = phase === 'unsent';
  return (
    <View style={isStacked ? styles.column : styles.row}>
      <View style={cell}>
        <Button
          label={isUnsent ? 'Stay Signed In' : 'Cancel'}
          variant="neutral"
          weight="semibold"
          disabled={phase === 'sending'}
          onPress={onCancel}
          fill
          containerStyle={styles.button}
        />
      </View>
      <View style={cell}>
        <Button
          label={isUnsent ? 'Erase and Sign Out' : 'Sign Out'}
          variant="danger-solid"
          weight="semibold"
          loading={phase === 'checking' || phase === 'sending'}
          onPress={isUnsent ? onErase : onSignOut}
          fill
          containerStyle={styles.button}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space[3] },
  column: { gap: space[2] },
  cell: { flex: 1 },
  // As high as the other one, when that needs two lines.
  button: { flexGrow: 1 },
});
