import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

const ROWS = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
  ['', '0', 'delete'],
];

type NumberPadProps = {
  onPress: (digit: string) => void;
  onBackspace: () => void;
  disabled?: boolean;
};

/** Digit keys on the page itself, in place of the phone's keyboard. */
export function NumberPad({ onPress, onBackspace, disabled = false }: NumberPadProps) {
  const { paint, text } = usePresentation();
  return (
    <View
      collapsable={false}
      accessibilityRole="keyboardkey"
      style={[styles.pad, disabled && styles.disabled]}
    >
      {ROWS.map((keys) => (
        <View key={keys.join()} style={styles.row}>
          {keys.map((key) => {
            if (!key) return <View key="none" style={styles.cell} />;
            const isDelete = key === 'delete';
            return (
              <PressSurface
                key={key}
                role="button"
                aria-label={isDelete ? text('Delete') : key}
                disabled={disabled}
                onPress={() => (isDelete ? onBackspace() : onPress(key))}
                radius={radius.pill}
                containerStyle={styles.cell}
                faceStyle={styles.key}
              >
                {isDelete ? (
                  <Icon name="backspace" size="lg" color={color.textPrimary} />
                ) : (
                  <Text maxFontSizeMultiplier={1.4} style={paint(styles.digit)}>
                    {key}
                  </Text>
                )}
              </PressSurface>
            );
          })}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  pad: { gap: space[2] },
  disabled: { opacity: 0.5 },
  row: { flexDirection: 'row', gap: space[2] },
  cell: { flex: 1 },
  key: { alignItems: 'center', justifyContent: 'center', minHeight: layout.touchTarget },
  digit: {
    ...typeface('displayBold', 'xl', 'display'),
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
});
