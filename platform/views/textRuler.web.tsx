import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { useFontScale } from '../fontScale';
import type * as Types from './textRuler.types';

const UNBROKEN = { whiteSpace: 'pre' } as TextStyle;

/** React Native rounds the sizes of a browser's texts: without this one may lack room by a hair. */
const ROUNDED_OFF = 0.5;

/** Browsers don't report lines: they follow from the height. */
export const TextRuler: Types.TextRuler = ({ children, style, width, onMeasure }) => {
  const lineHeight = style.lineHeight * useFontScale();
  return (
    <View aria-hidden style={[styles.unseen, { maxWidth: width }]}>
      <Text
        style={[style, width === undefined && UNBROKEN]}
        onLayout={({ nativeEvent: { layout } }) =>
          onMeasure({
            width: layout.width + ROUNDED_OFF,
            lines: Math.round(layout.height / lineHeight),
          })
        }
      >
        {children}
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  unseen: {
    position: 'absolute',
    opacity: 0,
    pointerEvents: 'none',
    width: 'max-content' as unknown as number,
  },
});
