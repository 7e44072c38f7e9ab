import { StyleSheet, Text, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { useFontScale } from '@/platform/fontScale';
import { Announced } from '../Announced';
import { Icon } from '../Icon';
import { color } from '../tokens/colours';
import { field } from '../tokens/field';
import { duration } from '../tokens/motion';
import { typeface } from '../tokens/type';
import { usePresentation } from '../usePresentation';
import { useFieldAppearance } from './fieldAppearance';

type FieldMessageProps = {
  id?: string;
  /** Both in English. */
  error?: string;
  hint?: string;
};

/** The line under a field: its error, or else its hint. */
export function FieldMessage({ id, error, hint }: FieldMessageProps) {
  const { paint, text } = usePresentation();
  const raised = useFieldAppearance() === 'raised';
  const firstLine = message.lineHeight * useFontScale();
  // An empty text would be a child of the view, which the development build complains about.
  const problem = error?.trim() || null;
  const advice = hint?.trim() || null;

  return (
    <View id={id}>
      <Announced>
        {problem && (
          <Animated.View
            key={problem}
            entering={FadeIn.duration(duration.fast)}
            style={styles.line}
          >
            {!raised && (
              // On the middle of the first line, which grows with the phone's type size.
              <View style={{ marginTop: (firstLine - field.textSize) / 2 }}>
                <Icon name="info" size={field.textSize} color={color.dangerText} />
              </View>
            )}
            <Text style={paint([styles.text, styles.error])}>{text(problem)}</Text>
          </Animated.View>
        )}
      </Announced>
      {!problem && advice && (
        <View style={styles.line}>
          <Text style={paint([styles.text, styles.hint])}>{text(advice)}</Text>
        </View>
      )}
    </View>
  );
}

const message = typeface('sansRegular', 'sm', 'normal');

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: field.messageGap, marginTop: field.messageGap },
  text: { ...message, flex: 1 },
  error: { color: color.dangerText },
  hint: { color: color.textSecondary },
});
