/*
 * Switches one screen between the list of a learner's contacts and the form for one of them,
 * without a change of route. The editor decides which is shown, and the title, the back button and
 * the footer follow it. One saving state serves both the form and removal, so they share a busy
 * flag and a place for failures. Leaving the form with changes asks first, and so does removing a
 * contact.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { FieldAppearanceProvider } from '@/presentation/fields/fieldAppearance';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { FormFailure } from '@/screenkit/forms/FormFailure';
import { useSaving } from '@/screenkit/forms/useSaving';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';
import { useUnsavedChanges } from '@/screenkit/questions/useUnsavedChanges';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { useToast } from '@/shell/toasts/toastStore';
import { ContactEditorForm } from './ContactEditorForm';
import { ContactsList } from './ContactsList';
import { removeParentContact } from './parentContacts';
import { useContactEditor } from './useContactEditor';
import { useContacts } from './useContacts';

/** The kind of message that the teacher was writing. */
export type Draft = 'report' | 'alert';

/**
 * Has one label for each Draft, so a further kind of draft needs its own entry before the lookup
 * in the footer compiles.
 */
const RETURN_LABELS = { report: 'Return to Send Report', alert: 'Return to Send Alert' };

/**
 * A null draft means that the page was not opened from a message. It then offers no return button,
 * and the list shows the way to message tracking.
 */
type ContactsPageProps = { studentId: string; classId: string; draft: Draft | null };

/** A learner's contacts, and the form of one of them. */
export function ContactsPage({ studentId, classId, draft }: ContactsPageProps) {
  const { text } = usePresentation();
  const toast = useToast();
  const leave = useBackOr('/messages');
  const { contacts, studentName, mayEdit, loading, error, retry } = useContacts(studentId, classId);
  const saving = useSaving({ inPage: true });
  // The editor gets the same saving object that remove uses, so a failure from either appears in
  // the one footer.
  const editor = useContactEditor(studentId, contacts, saving);
  // The id doubles as the flag that shows the removal question: null means that nothing is being
  // asked.
  const [removedId, setRemovedId] = useState<string | null>(null);
  const [asksToDiscard, setAsksToDiscard] = useState(false);
  const guard = useUnsavedChanges(editor.isChanged, saving.busy);

  // Going from the form back to the list stays within the page, so this step has its own question
  // about unsaved changes. An unchanged form closes at once.
  function closeEditor() {
    if (editor.isChanged) setAsksToDiscard(true);
    else editor.close();
  }
  async function remove() {
    if (removedId === null) return;
    // The error is not caught here but passes on to save, which has the message for it. The toast
    // comes after the removal, so a failure skips it.
    await saving.save(async () => {
      try {
        await removeParentContact(studentId, removedId);
        toast('Contact removed on this device.', 'offline');
      } finally {
        // Clearing the id on failure as well closes the question, so it does not cover the failure
        // shown in the footer.
        setRemovedId(null);
      }
    }, 'Could not remove the contact.');
  }

  const title = editor.isOpen ? (editor.isNew ? 'Add Contact' : 'Edit Contact') : 'Contacts';
  // Save appears only with the form open, the right to edit and no loading error. Otherwise a
  // draft gets its return button, so with report the list shows Return to Send Report. With no
  // draft this is null, and the footer appears just when there is a failure to show.
  const footer =
    editor.isOpen && mayEdit && error === null ? (
      <Button
        label="Save Contact"
        variant="ink"
        icon="check"
        loading={saving.busy}
        disabled={!editor.isChanged}
        onPress={editor.save}
      />
    ) : (
      draft && <Button label={RETURN_LABELS[draft]} variant="ink" onPress={leave} />
    );

  // The order of the cases matters: an error replaces everything else, even an open form, and the
  // skeleton comes before the list, so that contacts still loading are not taken for an empty
  // list.
  return (
    <FieldAppearanceProvider value="raised">
      <Screen
        navClearance={false}
        shown={editor.isOpen}
        scrollKey={editor.isOpen}
        header={
          <ScreenHeader
            title={text(title)}
            subtitle={studentName}
            onBack={editor.isOpen ? closeEditor : leave}
            backLabel={draft ? 'Return to Message Draft' : 'Go Back'}
          />
        }
        footer={
          (saving.failure || footer) && (
            <View style={styles.footer}>
              {saving.failure && <FormFailure message={saving.failure} />}
              {footer}
            </View>
          )
        }
      >
        {error !== null ? (
          <EmptyState
            placement="screen"
            title="Contacts unavailable"
            body={error}
            actionLabel="Try Again"
            onAction={retry}
          />
        ) : loading ? (
          <SkeletonList variant="contact" count={3} label="Loading contacts" />
        ) : editor.isOpen ? (
          <ContactEditorForm editor={editor} busy={saving.busy} />
        ) : (
          <ContactsList
            contacts={contacts}
            mayEdit={mayEdit}
            isFromDraft={draft !== null}
            onAdd={editor.add}
            onEdit={editor.edit}
            onRemove={setRemovedId}
          />
        )}
        <ConfirmModal
          visible={asksToDiscard}
          title="Discard contact changes?"
          message="These edits have not been saved on this device."
          confirmLabel="Discard Changes"
          cancelLabel="Keep Editing"
          onCancel={() => setAsksToDiscard(false)}
          onConfirm={() => {
            setAsksToDiscard(false);
            // Calls the editor directly, because closeEditor would find the changes still there
            // and ask again.
            editor.close();
          }}
        />
        <ConfirmModal
          visible={removedId !== null}
          busy={saving.busy}
          title="Remove this contact?"
          message="The contact will no longer be eligible for messages after this change syncs."
          confirmLabel="Remove Contact"
          onCancel={() => setRemovedId(null)}
          onConfirm={remove}
        />
        {guard.confirmation}
      </Screen>
    </FieldAppearanceProvider>
  );
}

const styles = StyleSheet.create({ footer: { gap: space[2] } });
