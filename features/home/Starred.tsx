import { type Href, useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSession } from '@/backend/session/sessionStore';
import { Heading } from '@/presentation/Heading';
import { TextLink } from '@/presentation/TextLink';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useStarredStore } from '@/records/preferences/starredStore';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { goToTab } from '@/screenkit/page/goToTab';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { AlertModal } from '@/screenkit/questions/AlertModal';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { showStarFeedback } from '@/screenkit/stars/showStarFeedback';
import { ShortcutEntry } from './starred/ShortcutEntry';
import { ShortcutNotes } from './starred/ShortcutNotes';
import { type ShortcutRow, starredRows } from './starred/starredRows';
import { useStarred } from './starred/useStarred';

/** The classes and learners that the teacher keeps at hand. */
export function Starred() {
  const { text } = usePresentation();
  const router = useRouter();
  const starred = useStarred(useSession()?.user?.id ?? null);
  const isReady = !starred.loading && starred.error === null;
  const rows = isReady ? starredRows(starred) : [];
  const removal = useRemoval(starred.scopeKey, rows, isReady);

  const open = ({ kind, id }: ShortcutRow) =>
    router.push((kind === 'class' ? `/classes/${id}` : `/students/${id}`) as Href);

  return (
    <Screen
      scroll={false}
      listLargeTitle
      header={<ScreenHeader title={text('Starred')} onBack={useBackOr('/')} />}
    >
      <ScreenList
        data={rows}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) =>
          item.kind === 'heading' ? (
            <ShortcutHeading label={item.label} first={item.first} />
          ) : (
            <ShortcutEntry item={item} onOpen={open} onRemove={removal.ask} />
          )
        }
        ListHeaderComponent={<ScreenLargeTitle />}
        ListEmptyComponent={<NothingStarred {...starred} />}
        ListFooterComponent={
          rows.length > 0 ? (
            <View style={styles.footer}>
              <TextLink
                tone="quiet"
                label="Browse My Classes"
                onPress={() => goToTab('/classes')}
              />
              <ShortcutNotes unresolved={starred.unresolved} />
            </View>
          ) : null
        }
      />
      {removal.question}
    </Screen>
  );
}

/** Asks before a shortcut goes. The question ends with what it is about. */
function useRemoval(scopeKey: string, rows: ReturnType<typeof starredRows>, isReady: boolean) {
  const { format } = usePresentation();
  const [pending, setPending] = useState<{ item: ShortcutRow; scopeKey: string } | null>(null);
  const isListed = pending !== null && rows.some(({ key }) => key === pending.item.key);
  const isAsked = pending?.scopeKey === scopeKey && isListed;
  if (pending && !isAsked && (isReady || pending.scopeKey !== scopeKey)) setPending(null);

  function remove() {
    if (!pending) return;
    const { key, title } = pending.item;
    setPending(null);
    const { ids, toggle } = useStarredStore.getState();
    if (!ids.includes(key)) return;
    toggle(key);
    showStarFeedback(key, title);
  }
  return {
    ask: (item: ShortcutRow) => setPending({ item, scopeKey }),
    question: (
      <AlertModal
        visible={isAsked}
        icon="star"
        title="Remove from Starred?"
        message={format(
          'Only the shortcut to {0} will be removed. You can star it again anytime.',
          [pending?.item.title ?? ''],
        )}
        primaryLabel="Remove"
        onPrimary={remove}
        secondaryLabel="Cancel"
        onSecondary={() => setPending(null)}
      />
    ),
  };
}

function NothingStarred({
  loading,
  error,
  retry,
  hasClasses,
  unresolved,
}: ReturnType<typeof useStarred>) {
  const router = useRouter();
  if (loading) return <SkeletonList variant="row" count={3} label="Loading starred classes" />;
  if (error !== null) {
    return (
      <EmptyState
        placement="screen"
        mascot="thinking"
        title="Couldn't load Starred"
        body="Your shortcuts are still saved on this device. Try loading them again."
        actionLabel="Try Again"
        onAction={retry}
      />
    );
  }
  return (
    <EmptyState
      placement="screen"
      mascot="no-classes"
      title="Nothing starred yet"
      body="Tap the star on a class or student to keep a shortcut here."
      actionLabel={hasClasses ? 'Browse My Classes' : 'Add Class'}
      onAction={() => (hasClasses ? goToTab('/classes') : router.push('/classes/new'))}
      footnote={<ShortcutNotes unresolved={unresolved} />}
    />
  );
}

function ShortcutHeading({ label, first }: { label: string; first: boolean }) {
  const { paint, text } = usePresentation();
  return (
    <Heading style={paint([homeType.group, styles.heading, !first && styles.later])}>
      {text(label)}
    </Heading>
  );
}

const styles = StyleSheet.create({
  heading: { paddingTop: space[2], paddingBottom: space[3] },
  later: { paddingTop: space[6] },
  footer: { alignItems: 'center', gap: space[3], paddingTop: space[4] },
});
