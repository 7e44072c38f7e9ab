/*
 * Prints what the platform modules report, such as window size, font scale, accessibility settings
 * and measured text, as lines of name and answer. Hooks supply some answers directly, while
 * callbacks from the text rulers, the back button and the photo picker put theirs into state, and
 * each change renders the list again. A blur sample and a spacer that follows the keyboard close
 * the page.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { appInfo } from '@/platform/appInfo';
import { useFontScale } from '@/platform/fontScale';
import { onHardwareBack } from '@/platform/hardwareBack';
import { KeyboardProvider, useKeyboardHeight } from '@/platform/keyboard';
import { photoLibrary } from '@/platform/photoLibrary';
import { useReduceMotion } from '@/platform/reduceMotion';
import { useScreenReader } from '@/platform/screenReader';
import { BlurSource, FadingBlur } from '@/platform/views/blur';
import { TextRuler } from '@/platform/views/textRuler';
import type { TextSize } from '@/platform/views/textRuler.types';
import { useWindowSize } from '@/platform/window';

const SENTENCE = 'Attendance of Grade 7 Sampaguita is saved on this device.';

/** What the phone's facilities answer here. */
export default function Platform() {
  return (
    <KeyboardProvider>
      <Facilities />
    </KeyboardProvider>
  );
}

/**
 * Kept apart from Platform so that useKeyboardHeight is called beneath KeyboardProvider and not in
 * the component that renders it.
 */
function Facilities() {
  const { width, height } = useWindowSize();
  // Empty until the ruler reports; JSON.stringify then returns undefined and the line reads "Text
  // on one line: undefined".
  const [oneLine, setOneLine] = useState<TextSize>();
  const [wrapped, setWrapped] = useState<TextSize>();
  const [backs, setBacks] = useState(0);
  const [photo, setPhoto] = useState('none');
  const keyboardHeight = useKeyboardHeight();
  // Pads an empty view at the end of the page by the keyboard's height, so the content above can
  // be scrolled clear of it.
  const aboveKeyboard = useAnimatedStyle(() => ({ paddingBottom: keyboardHeight.get() }));

  // Runs once on mount and returns what onHardwareBack gives back, which React takes as the
  // cleanup.
  useEffect(
    () =>
      onHardwareBack(() => {
        // The handler is created once and would see a count of 0 for good, so it asks React for
        // the current one.
        setBacks((count) => count + 1);
        // By React Native's convention for back handlers, true means that the press was dealt with
        // here.
        return true;
      }),
    [],
  );

  // Hooks are called inside this literal, which works because it is built on every render in the
  // same order. Each key is both the printed name and the React key.
  const answers = {
    'App version': `${appInfo.version} (${appInfo.buildNumber}) on ${appInfo.deviceName}`,
    Window: `${width} × ${height}`,
    'Type size': useFontScale(),
    'Reduce motion': useReduceMotion() ? 'on' : 'off',
    'Screen reader': useScreenReader() ? 'on' : 'off',
    'Text on one line': JSON.stringify(oneLine),
    'Text within 200': JSON.stringify(wrapped),
    'Back pressed': backs,
    'Chosen photo': photo,
  };

  return (
    <ScrollView contentContainerStyle={styles.page}>
      {Object.entries(answers).map(([name, answer]) => (
        <Text key={name}>{`${name}: ${answer}`}</Text>
      ))}
      <Text
        role="button"
        onPress={async () => setPhoto(JSON.stringify(await photoLibrary.pickSquare()))}
      >
        Choose a photo
      </Text>
      <TextRuler style={styles.sentence} onMeasure={setOneLine}>
        {SENTENCE}
      </TextRuler>
      <TextRuler style={styles.sentence} width={200} onMeasure={setWrapped}>
        {SENTENCE}
      </TextRuler>
      <BlurStrip />
      <Animated.View style={aboveKeyboard} />
    </ScrollView>
  );
}

/**
 * The strip is positioned absolutely and rendered after the text, so it lies over the lowest 80
 * points of the wrapper.
 */
function BlurStrip() {
  // FadingBlur gets the ref object itself, as its current value is still null during the first
  // render.
  const source = useRef<View>(null);
  return (
    <View>
      <BlurSource ref={source}>
        <Text style={styles.sentence}>{SENTENCE.repeat(6)}</Text>
      </BlurSource>
      <FadingBlur
        source={source}
        tint="light"
        intensity={50}
        opacities={[0, 1, 1]}
        style={styles.strip}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { padding: 20, gap: 8 },
  sentence: { fontSize: 14, lineHeight: 20 },
  strip: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 80 },
});
