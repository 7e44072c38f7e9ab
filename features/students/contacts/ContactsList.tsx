/*
 * Lists a learner's contacts and adapts its texts and buttons to whether the user may edit them.
 * It holds no state and changes no contact: adding, editing and removing are passed up to the
 * page, and the one thing it does itself is to open the messages route.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { AcademicHeading } from '@/screenkit/cards/academicParts';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { ContactPanel } from './ContactPanel';
import { SYNC_CONTACTS_FIRST } from './parentContacts';
import type { StoredContact } from './useContacts';

type ContactsListProps = {
  contacts: readonly StoredContact[];
  /**
   * When false, the panels receive no callbacks and so show no buttons, and the add button is left
   * out too.
   */
  mayEdit: boolean;
  /** The teacher is in the middle of a message, and is to go back to it. */
  isFromDraft: boolean;
  onAdd: () => void;
  /**
   * Editing hands over the whole contact, since the form starts from its values.
   */
  onEdit: (contact: StoredContact) => void;
  /**
   * Removing needs just the id. In ContactsPage this call opens a question, and nothing is removed
   * until that is confirmed.
   */
  onRemove: (contactId: string) => void;
};

/** Whom the school may write to about a learner. */
export function ContactsList(props: ContactsListProps) {
  const { contacts, mayEdit, isFromDraft, onAdd, onEdit, onRemove } = props;
  const { paint, text } = usePresentation();
  const router = useRouter();
  // The note about the administrator needs at least one contact, because with none the empty state
  // says whom to ask. So a reader without edit rights sees one of the two texts, never both.
  return (
    <View style={styles.list}>
      <AcademicHeading
        title="Keep Families Informed"
        detail="SMS and email use the contact details and consent recorded here."
      />
      {!mayEdit && contacts.length > 0 && (
        <Text style={paint(homeType.body)}>
          {text(
            'Your school administrator manages these contacts. You can review their details here.',
          )}
        </Text>
      )}
      {contacts.length === 0 && (
        <EmptyState
          illustration="messages"
          title="No contact people yet"
          body={
            mayEdit
              ? 'Add a contact person, then record their consent for academic messages.'
              : 'Ask your school administrator to add a contact person.'
          }
        />
      )}
      {contacts.map((contact) => (
        <ContactPanel
          key={contact.id}
          contact={contact.form}
          onEdit={mayEdit ? () => onEdit(contact) : undefined}
          onRemove={mayEdit ? () => onRemove(contact.id) : undefined}
        />
      ))}
      {mayEdit && <Button label="Add Contact" variant="ink" icon="add" onPress={onAdd} />}
      {!isFromDraft && (
        <Button
          label="Open Message Tracking"
          variant="secondary"
          icon="send"
          onPress={() => router.push('/messages')}
        />
      )}
      <Text style={paint(homeType.body)}>{text(SYNC_CONTACTS_FIRST)}</Text>
    </View>
  );
}

/**
 * The sections are spaced by the gap alone, so those left out leave no empty space.
 */
const styles = StyleSheet.create({ list: { gap: space[4], paddingTop: space[4] } });
