import { StyleSheet, Text } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

/** Tells, above a form's button, why it wasn't saved. The fields scroll behind it. */
export function FormFailure({ message }: { message: string }) {
  const { paint, text } = usePresentation();
  return (
    <Announced urgent style={paint(styles.box)}>
      <Text style={paint(styles.text)}>{text(message)}</Text>
    </Announced>
  );
}

const styles = StyleSheet.create({
  box: {
    paddingHorizontal: space[4],
    paddingVertical: space[3],
    borderRadius: radius.xl,
    backgroundColor: color.dangerBg,
  },
  text: { ...homeType.bodyStrong, textAlign: 'center', color: color.dangerText },
});
