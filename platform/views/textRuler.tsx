import { StyleSheet, Text, View } from 'react-native';
import type * as Types from './textRuler.types';

const UNBROKEN = 10_000;

/** Lays a text out unseen and tells the room that it takes. */
export const TextRuler: Types.TextRuler = ({ children, style, width = UNBROKEN, onMeasure }) => (
  <View aria-hidden pointerEvents="none" style={[styles.unseen, { width }]}>
    <Text
      style={style}
      onTextLayout={({ nativeEvent: { lines } }) =>
        onMeasure({ width: Math.max(0, ...lines.map((line) => line.width)), lines: lines.length })
      }
    >
      {children}
    </Text>
  </View>
);

const styles = StyleSheet.create({ unseen: { position: 'absolute', opacity: 0 } });
