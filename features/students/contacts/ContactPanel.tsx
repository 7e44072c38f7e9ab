/*
 * Shows one contact as a card: name and role, the channels that are filled in, and a line on the
 * consent. The card changes nothing itself and works from a ContactForm, in which a missing text
 * is an empty string and not null. The edit and remove buttons depend on their callbacks, so
 * leaving these out makes the card read-only.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ContactConsent } from '@/domain/people/guardianContact';
import { Button } from '@/presentation/Button';
import { Icon, type IconName } from '@/presentation/Icon';
import { IconButton } from '@/presentation/IconButton';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { AcademicPanel } from '@/screenkit/cards/academicParts';
import type { ContactForm } from './contactForm';

/**
 * The Record type demands an entry for every consent, so a new consent value fails to compile
 * until it has a line here. Both states other than granted say that messages are paused, and their
 * icons tell them apart since they share a tone.
 */
const CONSENT_LINES: Record<ContactConsent, { icon: IconName; tone: string; label: string }> = {
  granted: { icon: 'check', tone: color.successText, label: 'Consent recorded' },
  unknown: {
    icon: 'info',
    tone: color.textSecondary,
    label: 'Consent not recorded · Messages paused',
  },
  'opted-out': {
    icon: 'close',
    tone: color.textSecondary,
    label: 'Opted out · Messages paused',
  },
};

type ContactPanelProps = {
  /**
   * Takes the form shape and not the stored record, so formOf has already settled the consent: an
   * opt-out wins over a consent date, and with neither it is unknown.
   */
  contact: ContactForm;
  /** Both are missing where the school manages the contacts. */
  onEdit?: () => void;
  onRemove?: () => void;
};

/** One parent or guardian: how to reach them, and whether the school may. */
export function ContactPanel({ contact, onEdit, onRemove }: ContactPanelProps) {
  const { paint, text, format } = usePresentation();
  const { fullName, relationship, mobileNumber, email, isPrimary, consent } = contact;
  // Looks up without a fallback, which works because the table covers every consent.
  const { icon, tone, label } = CONSENT_LINES[consent];
  // An empty relationship counts as missing here, which is why this uses || and not ??. A primary
  // contact without one reads as the contact person text, a dot and then the primary contact text.
  const role = relationship || text('Contact person');
  // Comparing with the empty string decides whether a channel gets a row. A contact with an email
  // but no number shows one row, and one with neither goes straight on to the consent line.
  return (
    <AcademicPanel>
      <View style={styles.identity}>
        <View style={paint(styles.tile)}>
          <Icon name="guardian" color={color.textBrand} />
        </View>
        <View style={styles.texts}>
          <Text style={paint(homeType.rowTitle)}>{fullName}</Text>
          <Text style={paint(homeType.meta)}>
            {isPrimary ? `${role} · ${text('Primary contact')}` : role}
          </Text>
        </View>
        {onEdit && (
          <IconButton name="edit" label={format('Edit {0}', [fullName])} onPress={onEdit} />
        )}
      </View>
      {mobileNumber !== '' && <Channel icon="sms" value={mobileNumber} />}
      {email !== '' && <Channel icon="email" value={email} />}
      <View style={paint(styles.consent)}>
        <Icon name={icon} size="sm" color={tone} />
        <Text style={paint([homeType.meta, styles.value])}>{text(label)}</Text>
      </View>
      {onRemove && (
        <Button
          label="Remove Contact"
          variant="neutral"
          size="md"
          icon="delete"
          onPress={onRemove}
        />
      )}
    </AcademicPanel>
  );
}

/**
 * The value is selectable, so a number or address can be copied from the card.
 */
function Channel({ icon, value }: { icon: IconName; value: string }) {
  const { paint } = usePresentation();
  return (
    <View style={styles.channel}>
      <Icon name={icon} color={color.textSecondary} />
      <Text selectable style={paint([homeType.detail, styles.value])}>
        {value}
      </Text>
    </View>
  );
}

/**
 * The middle column takes the remaining width and may shrink below its content, so a long name
 * wraps and does not push the edit button out of the row.
 */
const styles = StyleSheet.create({
  identity: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: layout.touchTarget,
    height: layout.touchTarget,
    borderRadius: radius.lg,
    backgroundColor: color.surfacePrimaryTint,
  },
  texts: { flex: 1, minWidth: 0, gap: space[0.5] },
  channel: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  // A long address breaks within its word.
  value: { flex: 1, minWidth: 0, color: color.textPrimary },
  consent: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2],
    paddingHorizontal: space[3],
    paddingVertical: space[2.5],
    borderRadius: radius.lg,
    backgroundColor: color.surfaceSunken,
  },
});
