import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AttendanceStatus } from '@/domain/school/attendance';
import { FittingText } from '@/platform/views/fittingText';
import { Icon } from '@/presentation/Icon';
import { PressGlyph } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { displayLrn, useLrnVisibility } from '@/records/preferences/lrnVisibilityStore';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { Card } from '@/screenkit/cards/Card';
import { StatusSegments } from './StatusSegments';

type AttendanceRowProps = {
  /** The key under which the draft knows the register. */
  registerKey: string;
  studentId: string;
  name: string;
  lrn: string;
  status: AttendanceStatus | null;
  /** The teacher's remark; empty when there is none. */
  remark: string;
  onMark: (studentId: string, status: AttendanceStatus) => void;
  onNote: (studentId: string) => void;
};

/** A list draws each row anew when any mark changes; `memo` leaves the other learners' rows alone. */
export const AttendanceRow = memo(function AttendanceRow({
  registerKey,
  studentId,
  name,
  lrn,
  status: listedStatus,
  remark,
  onMark,
  onNote,
}: AttendanceRowProps) {
  const { paint } = usePresentation();
  // Straight from the draft: the list is drawn anew after the row has answered the tap.
  const status = useAttendanceDraft((draft) =>
    draft.key === registerKey ? (draft.marks[studentId] ?? null) : listedStatus,
  );
  const isLrnHidden = useLrnVisibility(({ hidden }) => hidden);
  const shownLrn = `ID ${displayLrn(lrn, isLrnHidden)}`;
  return (
    <Card style={styles.card}>
      <View style={styles.learner}>
        <TintedAvatar studentId={studentId} name={name} size={48} />
        <View style={styles.names}>
          <Text numberOfLines={2} style={paint(homeType.rowTitle)}>
            {name}
          </Text>
          {/* A part of the number would say nothing. */}
          <FittingText leastScale={0.55} style={paint(homeType.meta)}>
            {shownLrn}
          </FittingText>
        </View>
        <NoteButton
          name={name}
          disabled={status === null}
          hasNote={remark.trim() !== ''}
          onPress={() => onNote(studentId)}
        />
      </View>
      <StatusSegments name={name} value={status} onChange={(chosen) => onMark(studentId, chosen)} />
      {remark.trim() !== '' && (
        <View style={paint(styles.remark)}>
          <Text numberOfLines={3} style={paint(homeType.body)}>
            {remark.trim()}
          </Text>
        </View>
      )}
    </Card>
  );
});

type NoteButtonProps = { name: string; disabled: boolean; hasNote: boolean; onPress: () => void };

function NoteButton({ name, disabled, hasNote, onPress }: NoteButtonProps) {
  const { text, format } = usePresentation();
  const noteColour = hasNote ? color.textBrand : color.textSecondary;
  return (
    <PressGlyph
      role="button"
      aria-label={format('{0} a note for {1}', [text(hasNote ? 'Edit' : 'Add'), name])}
      aria-disabled={disabled}
      disabled={disabled}
      inset={space[3]}
      onPress={onPress}
    >
      <Icon name="edit-inline" size="md" color={disabled ? color.textTertiary : noteColour} />
    </PressGlyph>
  );
}

const styles = StyleSheet.create({
  card: { gap: space[3] },
  learner: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  names: { flex: 1, gap: space[0.5] },
  remark: {
    padding: space[3],
    borderRadius: radius.md,
    backgroundColor: color.surfacePage,
  },
});
