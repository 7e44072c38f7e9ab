/*
 * Opens bottom sheets of different shapes from a row of buttons and logs what each reports. One
 * `open` value decides which sheet is visible, and a helper builds the shared props for each kind.
 * A request to dismiss is logged and clears `open`; the sheet's own onClosed callback adds a
 * separate entry.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { Sheet } from '@/presentation/sheet/Sheet';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type Kind = 'short' | 'long' | 'footer' | 'untitled' | 'fixed' | 'refusing';

/** Bottom sheets in every shape. */
export default function Sheets() {
  const { paint, text } = usePresentation();
  const [open, setOpen] = useState<Kind | null>(null);
  const [log, setLog] = useState<string[]>([]);
  // Appends through the updater form, so callbacks left over from an earlier render still add to
  // the latest log.
  const note = (entry: string) => setLog((entries) => [...entries, entry]);

  // Spread before any explicit onDismiss, because the later prop wins. The fixed and refusing
  // sheets depend on that order: swapped, they would get the closing handler back.
  const sheet = (kind: Kind) => ({
    visible: open === kind,
    onClosed: () => note(`${kind} closed`),
    // Dismissing the short sheet logs "short asks" here. A Done button clears `open` directly and
    // so leaves no such entry.
    onDismiss: () => {
      note(`${kind} asks`);
      setOpen(null);
    },
  });
  const line = <Text style={paint(homeType.body)}>{text('A short note for {0}.')}</Text>;
  // Forty lines give the scrolling sheets a long body, and the refusing sheet borrows the first
  // ten. The names are unique and serve as keys.
  const lines = Array.from({ length: 40 }, (_, index) => `Line ${index + 1}`).map((name) => (
    <Text key={name} style={paint(homeType.meta)}>
      {name}
    </Text>
  ));

  // The footer sheet takes a function as its child and receives the bottom padding to apply, which
  // overrides the vertical padding of the body at that edge. The untitled sheet has an aria-label
  // in place of a title. The refusing sheet only logs the request and stays open until Done is
  // pressed.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {(['short', 'long', 'footer', 'untitled', 'fixed', 'refusing'] as const).map((kind) => (
        <Button key={kind} label={kind} onPress={() => setOpen(kind)} />
      ))}
      <Text testID="log" style={paint(homeType.meta)}>
        {log.join(', ')}
      </Text>

      <Sheet title="Sort" closeLabel="Close Sort" {...sheet('short')}>
        <View style={styles.body}>{line}</View>
      </Sheet>
      <Sheet title="A title that is much too long for the one line that it has" {...sheet('long')}>
        <ScrollView tabIndex={0} contentContainerStyle={styles.body}>
          {lines}
        </ScrollView>
      </Sheet>
      <Sheet
        title="Student profile"
        {...sheet('footer')}
        footer={<Button label="Done" variant="ink" onPress={() => setOpen(null)} />}
      >
        {(paddingBottom) => (
          <ScrollView tabIndex={0} contentContainerStyle={[styles.body, { paddingBottom }]}>
            {lines}
          </ScrollView>
        )}
      </Sheet>
      <Sheet aria-label="Sort" {...sheet('untitled')}>
        <View style={styles.body}>{line}</View>
      </Sheet>
      <Sheet title="Sort" {...sheet('fixed')} onDismiss={undefined}>
        <View style={styles.body}>
          <Button label="Done" variant="ink" onPress={() => setOpen(null)} />
        </View>
      </Sheet>
      <Sheet title="Sort" {...sheet('refusing')} onDismiss={() => note('refused')}>
        <View style={styles.body}>
          {lines.slice(0, 10)}
          <Button label="Done" variant="ink" onPress={() => setOpen(null)} />
        </View>
      </Sheet>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: space[5], gap: space[3] },
  body: { paddingHorizontal: space[5], paddingVertical: space[2], gap: space[3] },
});
