import { usePathname, useRouter } from 'expo-router';
import { useRef } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { useWindowSize } from '@/platform/window';
import { Sheet } from '@/presentation/sheet/Sheet';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useWorkspaces } from '@/records/workspaces/useWorkspaces';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { WorkspaceList } from './WorkspaceList';

type WorkspaceSheetProps = { visible: boolean; onDismiss: () => void; email: string };

export function WorkspaceSheet({ visible, onDismiss, email }: WorkspaceSheetProps) {
  const { paint, text } = usePresentation();
  const router = useRouter();
  const path = usePathname();
  const { height } = useWindowSize();
  const { workspaces, loading, error, retry } = useWorkspaces();
  const activeId = useWorkspaceStore((state) => state.activeId);
  const isStoreLoading = useWorkspaceStore((state) => state.loading);
  const chosenId = useRef<string | null>(null);

  const waiting = loading || isStoreLoading;
  const unavailable =
    !waiting &&
    error === null &&
    activeId !== null &&
    !workspaces.some(({ id }) => id === activeId);

  /** The screens change under the sheet only once it is gone. */
  function openChosen() {
    if (chosenId.current === null) return;
    useWorkspaceStore.getState().setActive(chosenId.current);
    chosenId.current = null;
    if (path !== '/') router.replace('/');
  }
  function leaveFor(address: '/join-school' | '/sync') {
    onDismiss();
    router.push(address);
  }

  return (
    <Sheet
      visible={visible}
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
          workspaces={workspaces}
          activeId={activeId}
          waiting={waiting}
          error={error}
          retry={retry}
          unavailable={unavailable}
          email={email}
          chooseHint="Switches to this workspace and returns to Home"
          onChoose={({ id }) => {
            chosenId.current = id === activeId ? null : id;
            onDismiss();
          }}
          onJoin={() => leaveFor('/join-school')}
          onSync={() => leaveFor('/sync')}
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
