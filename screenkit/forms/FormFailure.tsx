import { StyleSheet, Text } from 'react-native';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

/** Tells, above a form's button, why it wasn't saved. The fields scroll behind it. */
export function FormFailure({ message }: { message: string }) {
  const { paint, text } = usePresentation();
  return (
    <Text role="alert" style={paint(styles.failure)}>
      {text(message)}
    </Text>
  );
}

const styles = StyleSheet.create({
  failure: {
    ...homeType.bodyStrong,
    paddingHorizontal: space[4],
    paddingVertical: space[3],
    borderRadius: radius.xl,
    textAlign: 'center',
    color: color.dangerText,
    backgroundColor: color.dangerBg,
  },
});
