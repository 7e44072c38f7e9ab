/*
 * Offers the workspace list in a sheet over the current page and delays the switch until the sheet
 * has closed. A press only notes the id and asks for dismissal; once the sheet reports that it is
 * closed, the noted id is made active and Home is opened if needed. Leaving for another page
 * dismisses the sheet without noting an id, so nothing switches then.
 */
import { usePathname } from 'expo-router';
import { useRef } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { useWindowSize } from '@/platform/window';
import { Sheet } from '@/presentation/sheet/Sheet';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { goToTab } from '@/screenkit/page/goToTab';
import { activeTabFor } from '../dock/destinations';
import { WorkspaceList } from './WorkspaceList';

type WorkspaceSheetProps = { visible: boolean; onDismiss: () => void };

export function WorkspaceSheet({ visible, onDismiss }: WorkspaceSheetProps) {
  const { paint, text } = usePresentation();
  const path = usePathname();
  // The body takes at most 72% of the window height, 576 of 800, and scrolls beyond that.
  const { height } = useWindowSize();
  // Carries the choice from the press to the closing. A ref suits it, as nothing drawn depends on
  // it and it must outlast the renders in between.
  const chosenId = useRef<string | null>(null);

  /** The screens change under the sheet only once it is gone. */
  function openChosen() {
    const { activeId, setActive } = useWorkspaceStore.getState();
    const id = chosenId.current;
    // Emptied before any return, so that a later closing without a choice does not repeat this
    // one.
    chosenId.current = null;
    // Null means the sheet was closed without a choice. Choosing the current workspace just closes
    // the sheet and leaves the page as it was.
    if (id === null || id === activeId) return;
    setActive(id);
    // On Home already, the change of workspace is enough and no navigation is needed.
    if (path !== '/') goToTab('/');
  }

  return (
    <Sheet
      // The dock lies beside the pages, so it is told here when one covers it.
      visible={visible && activeTabFor(path) !== null}
      title="Choose Workspace"
      closeLabel="Close Workspaces"
      onDismiss={onDismiss}
      onClosed={openChosen}
    >
      <ScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={{ maxHeight: height * 0.72 }}
        contentContainerStyle={styles.body}
      >
        <Text style={paint(homeType.body)}>
          {text('Classes, students, grades and reports follow the workspace you choose.')}
        </Text>
        <WorkspaceList
          chooseHint="Switches to this workspace and returns to Home"
          onChoose={(id) => {
            // Must be noted before `onDismiss`, because `openChosen` reads it when the sheet has
            // closed.
            chosenId.current = id;
            onDismiss();
          }}
          onLeave={onDismiss}
        />
        <Text style={paint([homeType.quoteNote, styles.footnote])}>
          {text('Switching keeps your saved work, profile and settings.')}
        </Text>
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  body: { gap: space[4], paddingHorizontal: space[5], paddingBottom: space[4] },
  footnote: { textAlign: 'center' },
});
