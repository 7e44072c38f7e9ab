/*
 * Draws the form for one contact in three sections: details, channels, and consent with
 * preference. It keeps no values of its own, since the editor supplies them and receives every
 * change. The text fields are wired by one helper, while the two dropdowns translate between their
 * string values and what the form holds. The busy flag disables all of the inputs during a save.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ContactConsent } from '@/domain/people/guardianContact';
import { Dropdown } from '@/presentation/dropdown/Dropdown';
import { translatedOptions } from '@/presentation/dropdown/translatedOptions';
import { Field } from '@/presentation/fields/Field';
import { textField } from '@/presentation/fields/textInputs';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { AcademicHeading } from '@/screenkit/cards/academicParts';
import type { ContactEditor } from './useContactEditor';

/**
 * These are all the values of ContactConsent, which is why the cast in the consent dropdown holds.
 * Another option here would have to be a member of that type as well. The labels are source texts
 * and are translated at rendering.
 */
const CONSENTS: { value: ContactConsent; label: string }[] = [
  { value: 'unknown', label: 'Consent not recorded' },
  { value: 'granted', label: 'Contact person gave consent' },
  { value: 'opted-out', label: 'Contact person opted out' },
];

/**
 * The dropdown works with strings, so the boolean isPrimary is turned into yes or no for display
 * and back again on change.
 */
const YES_OR_NO = [
  { value: 'yes', label: 'Yes' },
  { value: 'no', label: 'No' },
];

/** Who a contact is, how to reach them, and whether they agreed to it. */
export function ContactEditorForm({ editor, busy }: { editor: ContactEditor; busy: boolean }) {
  const { paint, text } = usePresentation();
  // Consent has its own function because contactForm keeps a choice together with the consent it
  // replaced and the number and address it was made for. ContactEntries has no plain consent field
  // that change could set.
  const { form, errors, inputs, change, chooseConsent } = editor;
  // Gathers the value, error, input reference and change handling of one field by its name. The
  // type of name limits it to fields that have an entry in inputs, so a misspelt field fails to
  // compile.
  const field = (name: keyof typeof inputs) => textField(name, { form, errors, inputs, change });
  // The consent shown can move without a press on its dropdown. By the rules of withChanges, a
  // stored consent of granted becomes unknown once the email or mobile number is edited, and has
  // to be chosen again, while a stored opt-out stays as it is.
  return (
    <View style={styles.form}>
      <View style={styles.section}>
        <AcademicHeading
          title="Contact Details"
          detail="Use details the contact person has provided for school communication."
        />
        <Field
          {...field('fullName')}
          label="Full Name"
          autoCapitalize="words"
          autoCorrect={false}
          disabled={busy}
        />
        <Field
          {...field('relationship')}
          label="Relationship"
          optional
          placeholder={text('e.g. Mother, Father, Guardian')}
          autoCapitalize="words"
          disabled={busy}
        />
      </View>
      <View style={styles.section}>
        <AcademicHeading
          title="Contact Channels"
          detail="Add a mobile number, an email address, or both."
        />
        <Field
          {...field('mobileNumber')}
          label="Mobile Number"
          optional
          placeholder="09XX XXX XXXX"
          keyboardType="phone-pad"
          disabled={busy}
        />
        <Field
          {...field('email')}
          label="Email Address"
          optional
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          disabled={busy}
        />
      </View>
      <View style={styles.section}>
        <AcademicHeading
          title="Consent & Contact Preference"
          detail="Only record consent the contact person has actually given. Changing a channel requires consent to be recorded again."
        />
        <Dropdown
          label="Communication Consent"
          options={translatedOptions(CONSENTS, text)}
          value={form.consent}
          onChange={(consent) => chooseConsent(consent as ContactConsent)}
          disabled={busy}
        />
        <Dropdown
          label="Primary Contact"
          options={translatedOptions(YES_OR_NO, text)}
          value={form.isPrimary ? 'yes' : 'no'}
          onChange={(answer) => change({ isPrimary: answer === 'yes' })}
          disabled={busy}
        />
        <Text style={paint(homeType.body)}>
          {text(
            'Primary identifies the preferred contact. Each contact person’s eligibility is checked separately when messages are queued.',
          )}
        </Text>
      </View>
    </View>
  );
}

/**
 * The gap between sections is wider than the one between fields, which keeps each heading visibly
 * with its own inputs.
 */
const styles = StyleSheet.create({
  form: { gap: space[8], paddingTop: space[4] },
  section: { gap: space[4] },
});
