import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useOpenKeyboardHeight } from '@/platform/keyboard';
import { useWindowSize } from '@/platform/window';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { Sheet } from '@/presentation/sheet/Sheet';
import { color } from '@/presentation/tokens/colours';
import { shadow, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { SettledView } from '../page/SettledPage';

type RoundActionsProps = {
  icon: IconName;
  /** What the screen reader says of the button, in English, as all texts. */
  label: string;
  hint: string;
  /** The title of the sheet. */
  title: string;
  /** The sheet's content. Each action goes through `choose`, which closes the sheet first. */
  children: (choose: (action: () => void) => () => void) => ReactNode;
};

const MOST_OF_WINDOW = 0.6;
const BUTTON_SIZE = 64;
const LIFT = space[4];

/** Where the round button begins and ends on a page of that height. */
export function roundButtonSpan(pageHeight: number, bottomInset: number) {
  const bottom = pageHeight - bottomInset - LIFT;
  return { top: bottom - BUTTON_SIZE, bottom };
}

/** The round button over a page, which opens a sheet with what can be begun here. */
export function RoundActions({ icon, label, hint, title, children }: RoundActionsProps) {
  const { text } = usePresentation();
  const { height } = useWindowSize();
  const { bottom } = useSafeAreaInsets();
  const isTyping = useOpenKeyboardHeight() > 0;
  const [isOpen, setOpen] = useState(false);
  if (isTyping && isOpen) setOpen(false);

  const choose = (action: () => void) => () => {
    setOpen(false);
    action();
  };
  return (
    <>
      {!isTyping && (
        <SettledView style={[styles.place, { bottom: bottom + LIFT }]}>
          <PressSurface
            role="button"
            aria-label={text(label)}
            accessibilityHint={text(hint)}
            aria-expanded={isOpen}
            radius={BUTTON_SIZE / 2}
            onPress={() => setOpen(true)}
            containerStyle={styles.raised}
            faceStyle={styles.button}
          >
            <Icon name={icon} size={32} color={color.textInverse} />
          </PressSurface>
        </SettledView>
      )}
      <Sheet visible={isOpen} title={title} onDismiss={() => setOpen(false)}>
        <ScrollView
          style={{ maxHeight: height * MOST_OF_WINDOW }}
          contentContainerStyle={styles.sheet}
        >
          {children(choose)}
        </ScrollView>
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', right: space[5] },
  raised: { boxShadow: shadow.raised },
  button: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.secondary,
  },
  sheet: { gap: space[4], paddingHorizontal: space[5], paddingBottom: space[5] },
});
