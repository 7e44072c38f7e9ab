import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { FittingText } from '@/platform/views/fittingText';
import { Icon } from '../Icon';
import { PressGlyph } from '../PressSurface';
import { color } from '../tokens/colours';
import { useIsLargeType } from '../useIsLargeType';
import { usePresentation } from '../usePresentation';
import { FieldShell } from './FieldShell';
import { INPUT_METRICS, inputStyle, useInputColours } from './inputText';

type SearchFieldProps = Omit<TextInputProps, 'value' | 'onChangeText' | 'style'> & {
  ref?: Ref<TextInput>;
  /** What the screen reader says, in English. The placeholder is shown as given. */
  label: string;
  value: string;
  onChangeText: (value: string) => void;
  style?: StyleProp<ViewStyle>;
  shape?: 'box' | 'pill';
  restingBorderColor?: string;
  clearable?: boolean;
};

export function SearchField({
  ref,
  label,
  value,
  onChangeText,
  style,
  shape = 'box',
  restingBorderColor,
  clearable = true,
  onFocus,
  onBlur,
  ...input
}: SearchFieldProps) {
  const { paint, text } = usePresentation();
  const colours = useInputColours();
  const [focused, setFocused] = useState(false);
  const textInput = useRef<TextInput>(null);
  // A field cuts what doesn't fit into it: in large type, the hint lies above it and shrinks.
  const hint = useIsLargeType() && value === '' && input.placeholder;
  useImperativeHandle(ref, () => textInput.current as TextInput);

  return (
    <View style={paint(style)}>
      <FieldShell focused={focused} pill={shape === 'pill'} restingBorderColor={restingBorderColor}>
        <Icon name="search" color={color.textSecondary} />
        <View style={styles.room}>
          <TextInput
            aria-label={text(label)}
            autoCorrect={false}
            autoCapitalize="none"
            returnKeyType="search"
            {...colours}
            {...(hint && { placeholderTextColor: 'transparent' })}
            {...input}
            ref={textInput}
            value={value}
            onChangeText={onChangeText}
            onFocus={(event) => {
              setFocused(true);
              onFocus?.(event);
            }}
            onBlur={(event) => {
              setFocused(false);
              onBlur?.(event);
            }}
            style={paint(inputStyle)}
          />
          {hint && (
            <View aria-hidden style={styles.hint}>
              <FittingText
                leastScale={0.6}
                style={[INPUT_METRICS, { color: colours.placeholderTextColor }]}
              >
                {hint}
              </FittingText>
            </View>
          )}
        </View>
        {clearable && value !== '' && (
          <PressGlyph
            role="button"
            aria-label={text('Clear Search')}
            hitSlop={12}
            onPress={() => {
              onChangeText('');
              textInput.current?.focus();
            }}
          >
            <Icon name="close" size="sm" color={color.textSecondary} />
          </PressGlyph>
        )}
      </FieldShell>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1, flexDirection: 'row', alignSelf: 'stretch' },
  hint: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'none' },
});
