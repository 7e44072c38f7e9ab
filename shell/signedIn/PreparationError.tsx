import { StyleSheet, Text } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { color } from '@/presentation/tokens/colours';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { CoveringNotice } from './CoveringNotice';

export function PreparationError({ onRetry }: { onRetry: () => void }) {
  const { paint } = usePresentation();
  return (
    <CoveringNotice>
      <Announced urgent>
        <Text style={paint(styles.message)}>
          ELOM could not open the records saved on this device. Try again.
        </Text>
      </Announced>
      <Button label="Try again" variant="ink" onPress={onRetry} />
    </CoveringNotice>
  );
}

const styles = StyleSheet.create({
  message: {
    ...typeface('sansRegular', 'base', 'normal'),
    textAlign: 'center',
    color: color.textPrimary,
  },
});
