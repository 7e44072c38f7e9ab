/*
 * Lists the workspaces, grouped into personal and schools, and offers the ways out to joining a
 * school or to Sync. It settles on one view in turn: placeholders while loading, a notice with a
 * retry after an error, a notice leading to Sync when there are none, and otherwise the cards. It
 * never changes the active workspace itself but reports the chosen id, so the full page and the
 * sheet can each switch in their own order.
 */
import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { Figure } from '@/presentation/Figure';
import { Heading } from '@/presentation/Heading';
import { NamedGroup } from '@/presentation/NamedGroup';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { Workspace } from '@/records/workspaces/readWorkspaces';
import { useIsWorkspaceLost, useWorkspaces } from '@/records/workspaces/useWorkspaces';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { Callout } from '@/screenkit/notices/Callout';
import { JoinSchoolRow } from './JoinSchoolRow';
import { WORKSPACE_CARD_HEIGHT, WorkspaceCard } from './WorkspaceCard';

type WorkspaceListProps = {
  /** What choosing another workspace does, in English. */
  chooseHint: string;
  /**
   * Receives the id of the pressed card, which may be the one already active.
   */
  onChoose: (id: string) => void;
  /** Comes before a way out of the list: to another school, or to Sync. */
  onLeave?: () => void;
};

/** The workspaces that the teacher can open, and a way to join another school. */
export function WorkspaceList({ chooseHint, onChoose, onLeave }: WorkspaceListProps) {
  const { text } = usePresentation();
  const router = useRouter();
  const { workspaces, loading, error, retry } = useWorkspaces();
  const isLost = useIsWorkspaceLost();
  const activeId = useWorkspaceStore((state) => state.activeId);
  // The stored choice loads apart from the workspaces. Drawing the cards before it is ready could
  // show none, or the wrong one, as current.
  const isStoreLoading = useWorkspaceStore((state) => state.loading);

  // `onLeave` runs before the push, so a sheet around the list is told to close before the next
  // page opens. Without `onLeave` only the push happens.
  function leaveFor(address: '/join-school' | '/sync') {
    onLeave?.();
    router.push(address);
  }

  // Loading is tested before the empty list, or a list that has not arrived yet would be reported
  // as no workspaces.
  if (loading || isStoreLoading) return <Placeholders />;
  // An error also comes before the empty test, so a failed read offers a retry and is not taken
  // for an account without workspaces.
  if (error !== null) {
    return (
      <NoticeBox
        urgent
        message="Could not open the workspaces saved on this device."
        action={<Button variant="secondary" label="Try Again" onPress={retry} />}
      />
    );
  }
  // Shared by the empty notice and the lost-workspace warning, which both lead to Sync through
  // `leaveFor`.
  const openSync = (
    <Button
      variant="secondary"
      size="md"
      icon="sync"
      label="Open Sync"
      onPress={() => leaveFor('/sync')}
    />
  );
  if (workspaces.length === 0) {
    return (
      <NoticeBox
        message="No workspaces are available on this device. Open Sync to refresh your school memberships."
        action={openSync}
      />
    );
  }

  // Serves both groups. The workspace id is the key, so a card keeps its identity when the order
  // changes.
  const cardOf = (workspace: Workspace) => (
    <WorkspaceCard
      key={workspace.id}
      workspace={workspace}
      active={workspace.id === activeId}
      hint={chooseHint}
      onPress={() => onChoose(workspace.id)}
    />
  );
  // Filtering keeps the order that `useWorkspaces` gave within each group.
  const personal = workspaces.filter(({ isPersonal }) => isPersonal);
  const schools = workspaces.filter(({ isPersonal }) => !isPersonal);
  // The Personal heading shows only when it has a card below it. The Schools heading stays even
  // without schools, because the join row always follows it.
  return (
    <NamedGroup label={text('Workspace')} style={styles.list}>
      {isLost && (
        <Callout tone="warning" action={openSync}>
          Your selected workspace is unavailable. Choose another workspace below.
        </Callout>
      )}
      {personal.length > 0 && <GroupLabel label="Personal" />}
      {personal.map(cardOf)}
      <GroupLabel label="Schools" />
      {schools.map(cardOf)}
      <JoinSchoolRow onPress={() => leaveFor('/join-school')} />
    </NamedGroup>
  );
}

/**
 * Takes the English label and translates it here, so callers pass plain text.
 */
function GroupLabel({ label }: { label: string }) {
  const { paint, text } = usePresentation();
  return <Heading style={paint([homeType.bodyStrong, styles.heading])}>{text(label)}</Heading>;
}

/**
 * Two grey blocks of card height stand in for the list, and the figure around them carries the
 * label for screen readers.
 */
function Placeholders() {
  const { paint, text } = usePresentation();
  return (
    <Figure
      role="progressbar"
      aria-busy
      label={text('Loading your workspaces…')}
      style={styles.list}
    >
      <View style={paint(styles.placeholder)} />
      <View style={paint(styles.placeholder)} />
    </Figure>
  );
}

type NoticeBoxProps = { message: string; urgent?: boolean; action: ReactNode };

/**
 * Takes an English message and translates it. Only an urgent one is wrapped in `Announced`; the
 * action follows the words in both cases.
 */
function NoticeBox({ message, urgent, action }: NoticeBoxProps) {
  const { paint, text } = usePresentation();
  const words = <Text style={paint(homeType.quote)}>{text(message)}</Text>;
  return (
    <View style={paint(styles.notice)}>
      {urgent ? <Announced urgent>{words}</Announced> : words}
      {action}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: space[3] },
  heading: { marginTop: space[1], color: color.textPrimary },
  placeholder: {
    height: WORKSPACE_CARD_HEIGHT,
    borderRadius: radius.xl,
    backgroundColor: color.surfaceSunken,
  },
  notice: {
    gap: space[4],
    padding: space[4],
    borderRadius: radius.xl,
    backgroundColor: color.surfaceSunken,
  },
});
