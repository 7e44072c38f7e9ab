import { useState } from 'react';
import { useTextInputs } from '@/presentation/fields/textInputs';
import { useFieldErrors } from '@/presentation/fields/useFieldErrors';
import { useEntries } from '@/records/drafts/useEntries';
import { same } from '@/records/queries/same';
import type { useSaving } from '@/screenkit/forms/useSaving';
import { useToast } from '@/shell/toasts/toastStore';
import {
  BLANK_CONTACT,
  type ContactEntries,
  type ContactForm,
  checkContact,
  entriesOf,
  reachOf,
  withChanges,
} from './contactForm';
import { saveParentContact } from './parentContacts';
import type { StoredContact } from './useContacts';

const NEW = 'new';
const TEXTS = ['fullName', 'relationship', 'mobileNumber', 'email'] as const;

/** The form of one contact, or of a new one. It is closed while the contacts are listed. */
export function useContactEditor(
  studentId: string,
  contacts: readonly StoredContact[],
  { busy, clearFailure, save }: ReturnType<typeof useSaving>,
) {
  const toast = useToast();
  const [opened, setOpened] = useState<StoredContact | null>(null);
  const isNew = opened?.id === NEW;
  // A contact that a sync has removed meanwhile stays as it was, and saving it is refused.
  const stored =
    contacts.find(({ id }) => id === opened?.id)?.form ?? opened?.form ?? BLANK_CONTACT;
  const { entries, changes, change } = useEntries(
    entriesOf(stored),
    entriesOf(BLANK_CONTACT),
    opened?.id,
  );
  const form = withChanges(stored, changes);
  const { errors, show } = useFieldErrors(form);
  const inputs = useTextInputs(TEXTS);

  function open(contact: StoredContact) {
    clearFailure();
    show({});
    setOpened(contact);
  }

  function close() {
    clearFailure();
    setOpened(null);
  }

  async function saveContact() {
    if (busy || !opened) return;
    clearFailure();
    const refusals = checkContact(form);
    if (!show(refusals)) {
      const first = TEXTS.find((name) => name in refusals);
      if (first) inputs[first].current?.focus();
      return;
    }
    await save(async () => {
      await saveParentContact(studentId, isNew ? entries : changes, isNew ? undefined : opened.id);
      setOpened(null);
      toast('Contact saved on this device.', 'offline');
    }, 'Could not save this contact.');
  }

  return {
    isOpen: opened !== null,
    isNew,
    isChanged: opened !== null && !same(form, stored),
    form,
    errors,
    inputs,
    add: () => open({ id: NEW, form: { ...BLANK_CONTACT, isPrimary: contacts.length === 0 } }),
    edit: open,
    close,
    save: saveContact,
    change(typed: Partial<Omit<ContactForm, 'consent'>>) {
      const reachesAnew = 'mobileNumber' in typed || 'email' in typed;
      const takesBack = reachesAnew && entries.choice?.consent === 'granted';
      change(takesBack ? { ...typed, choice: null } : typed);
    },
    chooseConsent: (consent: ContactForm['consent']) =>
      change({
        choice: { consent, over: stored.consent, reach: reachOf(form) },
      } satisfies Partial<ContactEntries>),
  };
}

export type ContactEditor = ReturnType<typeof useContactEditor>;
