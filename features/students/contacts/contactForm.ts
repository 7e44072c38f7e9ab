import {
  type ContactConsent,
  type ContactInput,
  contactSchema,
} from '@/domain/people/guardianContact';
import { normalisePhMobile } from '@/domain/people/mobileNumber';
import { errorsByField } from '@/presentation/fields/errorsByField';
import type { ParentContact } from '@/records/models';

export type ContactForm = {
  fullName: string;
  relationship: string;
  mobileNumber: string;
  email: string;
  isPrimary: boolean;
  consent: ContactConsent;
};

/** What the teacher chose about the consent, what was stored at that moment, and for which reach. */
type ConsentChoice = { consent: ContactConsent; over: ContactConsent; reach: string };

/** Where messages to a contact go. */
export const reachOf = ({ mobileNumber, email }: Pick<ContactForm, 'mobileNumber' | 'email'>) =>
  `${mobileNumber} ${email}`;

/** What the teacher enters. The consent follows from it, and from what is stored meanwhile. */
export type ContactEntries = Omit<ContactForm, 'consent'> & { choice: ConsentChoice | null };

export const BLANK_CONTACT: ContactForm = {
  fullName: '',
  relationship: '',
  mobileNumber: '',
  email: '',
  isPrimary: false,
  consent: 'unknown',
};

export const formOf = (contact: ParentContact): ContactForm => ({
  fullName: contact.fullName,
  relationship: contact.relationship ?? '',
  mobileNumber: contact.mobileNumber ?? '',
  email: contact.email ?? '',
  isPrimary: contact.isPrimary,
  consent: contact.optedOut ? 'opted-out' : contact.consentGivenAt ? 'granted' : 'unknown',
});

export function entriesOf({ consent: _, ...fields }: ContactForm): ContactEntries {
  return { ...fields, choice: null };
}

/** The contact with what the teacher has changed. */
export function withChanges(
  stored: ContactForm,
  { choice, ...fields }: Partial<ContactEntries>,
): ContactForm {
  const isReachedAnew = 'mobileNumber' in fields || 'email' in fields;
  const form = { ...stored, ...fields };
  // Consent was given for one number and address, not for what another phone has put in their place.
  const isForAnother = choice?.consent === 'granted' && choice.reach !== reachOf(form);
  const valid = isForAnother ? null : choice;
  return { ...form, consent: consentAfter(stored.consent, valid, isReachedAnew) };
}

/**
 * A new number or address needs the consent anew, but an opt-out holds for whatever it is. One that
 * has arrived since the teacher chose is stronger than the choice.
 */
function consentAfter(
  stored: ContactConsent,
  choice: ConsentChoice | null | undefined,
  isReachedAnew: boolean,
): ContactConsent {
  const isOvertaken = stored === 'opted-out' && choice?.over !== 'opted-out';
  if (choice && !isOvertaken) return choice.consent;
  return isReachedAnew && stored === 'granted' ? 'unknown' : stored;
}

export function inputOf({ mobileNumber, email, ...form }: ContactForm): ContactInput {
  return {
    ...form,
    mobileNumber: normalisePhMobile(mobileNumber) || undefined,
    email: email.trim() || undefined,
  };
}

type ContactErrors = Partial<Record<keyof ContactForm, string>>;

/** One message for each field that keeps the contact from being saved. */
export function checkContact(form: ContactForm): ContactErrors {
  return errorsByField(contactSchema.safeParse(inputOf(form)).error, 'last');
}
