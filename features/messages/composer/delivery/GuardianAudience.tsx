import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { counted } from '@/domain/counted';
import { ROSTER_TABLES } from '@/features/students/roster/roster';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useWorkspaceQuery } from '@/records/workspaces/useWorkspaceQuery';
import { AcademicHeading, AcademicPanel } from '@/screenkit/cards/academicParts';
import { maskRecipient } from '../../ledger/maskRecipient';
import { CHANNEL_NAMES } from './delivery';
import {
  type Audience,
  type GuardianAudienceRow,
  readGuardianAudience,
} from './readGuardianAudience';

const TABLES = [...ROSTER_TABLES, 'parent_contacts', 'at_risk_flags'] as const;

const NOBODY: GuardianAudienceRow[] = [];

/** How many rows show at first: more would hide the end of the page. */
const ROWS_SHOWN = 8;

type GuardianAudienceProps = Audience & {
  /** The message that the teacher comes back to from the contacts of a learner. */
  draftMode: 'report' | 'alert';
};

/** Tells before anything is queued whom it can reach, and who is missing what. */
export function GuardianAudience({ draftMode, ...audience }: GuardianAudienceProps) {
  const { paint, text, format, spoken } = usePresentation();
  const key = audienceKey(audience);
  const { workspace, data, loading, error, retry } = useWorkspaceQuery({
    name: 'guardian-audience',
    tables: TABLES,
    key,
    read: (workspaceId) => readGuardianAudience(workspaceId, audience),
    initial: NOBODY,
    reportErrors: false,
  });
  const opened = `${workspace?.id}:${key}`;
  const [openedFor, setOpenedFor] = useState<string | null>(null);
  const isOpen = openedFor === opened;
  const isRead = !loading && key !== null && error === null;
  const ready = data.filter(({ reason }) => reason === null).length;
  const unready = data.length - ready;

  function detail() {
    if (error !== null) return 'Contact readiness could not be loaded.';
    if (!isRead) return 'Checking contacts saved on this device…';
    return spoken(
      `${counted(ready, 'eligible channel selection')} · ${counted(unready, 'needs attention', 'need attention')}`,
      format('{0} eligible channel selections · {1} need attention', [ready, unready]),
    );
  }

  return (
    <View style={styles.audience}>
      <Announced>
        <AcademicHeading title="Recipient Readiness" detail={detail()} />
      </Announced>
      <Text style={paint(homeType.body)}>
        {text(
          'This preview uses saved contacts. Sync recent edits first. The server rechecks consent, enrollment and channel availability before queueing and sending.',
        )}
      </Text>
      {error !== null && <Button label="Try Again" variant="secondary" size="md" onPress={retry} />}
      {isRead && data.length > 0 && (
        <>
          <Button
            label={isOpen ? 'Hide Recipient Details' : 'Review Recipient Details'}
            variant="secondary"
            size="md"
            aria-expanded={isOpen}
            onPress={() => setOpenedFor(isOpen ? null : opened)}
          />
          {isOpen && <RecipientDetails rows={data} draftMode={draftMode} />}
        </>
      )}
    </View>
  );
}

/** A key that is the same for the same selection in another order; null when nobody is selected. */
function audienceKey({ classIds, flagIds, channels }: Audience): string | null {
  if (classIds.length === 0 && flagIds.length === 0) return null;
  return [classIds, channels, flagIds].map((part) => [...part].sort().join(':')).join('|');
}

type RecipientDetailsProps = {
  rows: readonly GuardianAudienceRow[];
  draftMode: GuardianAudienceProps['draftMode'];
};

function RecipientDetails({ rows, draftMode }: RecipientDetailsProps) {
  const { paint, text } = usePresentation();
  const router = useRouter();
  return (
    <>
      {rows.slice(0, ROWS_SHOWN).map((row) => (
        <Recipient
          key={[row.classId, row.studentId, row.contactId, row.channel].join(':')}
          row={row}
          onReview={() =>
            router.push({
              pathname: '/students/contacts',
              params: { studentId: row.studentId, classId: row.classId, fromDraft: draftMode },
            })
          }
        />
      ))}
      {rows.length > ROWS_SHOWN && (
        <Text style={paint(homeType.body)}>
          {text(
            `Showing ${ROWS_SHOWN} of ${rows.length} channel selections. The queue result reports all accepted and skipped contacts.`,
          )}
        </Text>
      )}
    </>
  );
}

function Recipient({ row, onReview }: { row: GuardianAudienceRow; onReview: () => void }) {
  const { paint, text, format } = usePresentation();
  const { name, contactId, guardian, channel, recipient, reason } = row;
  const person = contactId ? guardian : text(guardian);
  return (
    <AcademicPanel>
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{name}</Text>
        <Text style={paint(homeType.body)}>
          {channel ? `${person} · ${text(CHANNEL_NAMES[channel])}` : person}
        </Text>
        {channel && recipient ? (
          <Text style={paint(homeType.body)}>{maskRecipient(recipient, channel)}</Text>
        ) : null}
        <Text style={paint([homeType.bodyStrong, reason === null ? styles.ready : styles.reason])}>
          {text(reason ?? 'Consent recorded · Ready for server verification')}
        </Text>
      </View>
      {reason !== null && (
        <Button
          label="Review Contact Details"
          aria-label={format('{0}: {1}', [text('Review Contact Details'), name])}
          variant="secondary"
          size="md"
          onPress={onReview}
        />
      )}
    </AcademicPanel>
  );
}

const styles = StyleSheet.create({
  audience: { gap: space[4] },
  texts: { gap: space[1] },
  ready: { color: color.successText },
  reason: { color: color.textPrimary },
});
