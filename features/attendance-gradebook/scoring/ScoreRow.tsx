import { memo, useState } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { SelectingInput } from '@/platform/views/selectingInput';
import { Announced } from '@/presentation/Announced';
import { INPUT_METRICS, useInputColours } from '@/presentation/fields/inputText';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useGradeScoreDraft } from '@/records/drafts/gradeScoreDraftStore';
import { displayLrn, useLrnVisibility } from '@/records/preferences/lrnVisibilityStore';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { Card } from '@/screenkit/cards/Card';
import { isInvalidScore } from './sheetScores';

type ScoreRowProps = {
  itemId: string;
  maxScore: number;
  studentId: string;
  name: string;
  lrn: string;
  savedScore: number | null;
  isLast: boolean;
  editable: boolean;
  /** Receives the field while the row is drawn. */
  onField: (studentId: string, field: TextInput | null) => void;
  onFocus: (studentId: string) => void;
  onBlur: (studentId: string) => void;
  onNext: (studentId: string) => void;
};

/** A learner with the field of their score. Typing draws this row alone, and the sheet's figures. */
export const ScoreRow = memo(function ScoreRow({
  itemId,
  maxScore,
  studentId,
  name,
  lrn,
  savedScore,
  isLast,
  editable,
  onField,
  onFocus,
  onBlur,
  onNext,
}: ScoreRowProps) {
  const { paint, text, format } = usePresentation();
  const colours = useInputColours();
  const fontScale = useFontScale();
  const isLrnHidden = useLrnVisibility(({ hidden }) => hidden);
  const [focused, setFocused] = useState(false);
  const score = useGradeScoreDraft(({ key, values }) =>
    key === itemId ? (values[studentId] ?? '') : String(savedScore ?? ''),
  );
  const isInvalid = isInvalidScore(score, maxScore);

  return (
    <Card style={styles.card}>
      <View style={styles.line}>
        <View style={[styles.learner, { flexBasis: LEAST_NAME_WIDTH * fontScale }]}>
          <TintedAvatar studentId={studentId} name={name} size={space[10]} />
          <View style={styles.names}>
            <Text style={paint(homeType.rowTitle)}>{name}</Text>
            <Text style={paint(homeType.meta)}>{displayLrn(lrn, isLrnHidden)}</Text>
          </View>
        </View>
        <View style={styles.entry}>
          <SelectingInput
            ref={(field) => {
              onField(studentId, field);
              return () => onField(studentId, null);
            }}
            aria-label={format('Score for {0}, out of {1}', [name, maxScore])}
            accessibilityHint={
              isInvalid
                ? format('Enter a score from 0 to {0}', [maxScore])
                : text('Blank means unscored')
            }
            {...colours}
            value={score}
            onChangeText={(typed) => {
              const draft = useGradeScoreDraft.getState();
              if (draft.key === itemId) draft.setValue(studentId, typed);
            }}
            placeholder="—"
            keyboardType="decimal-pad"
            maxLength={6}
            editable={editable}
            returnKeyType={isLast ? 'done' : 'next'}
            submitBehavior={isLast ? 'blurAndSubmit' : 'submit'}
            onSubmitEditing={() => onNext(studentId)}
            onFocus={() => {
              setFocused(true);
              onFocus(studentId);
            }}
            onBlur={() => {
              setFocused(false);
              onBlur(studentId);
            }}
            style={[
              paint([
                styles.field,
                !editable && styles.locked,
                focused && styles.focused,
                isInvalid && styles.invalid,
              ]),
              { width: FIELD_WIDTH * fontScale },
            ]}
          />
          <Text style={paint([styles.maximum, isInvalid && styles.danger])}>{`/ ${maxScore}`}</Text>
        </View>
      </View>
      <Announced urgent>
        {isInvalid && (
          <Text style={paint([styles.problem, styles.danger])}>
            {`${text('Enter a score from 0 to')} ${maxScore}.`}
          </Text>
        )}
      </Announced>
    </Card>
  );
});

/** Avatar and name. With less room than this, the field goes to a line of its own. */
const LEAST_NAME_WIDTH = 152;
/** The width of a field, which has room for six digits. */
const FIELD_WIDTH = 72;

const styles = StyleSheet.create({
  card: { paddingVertical: space[3] },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space[2] },
  learner: {
    flexGrow: 1,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2.5],
  },
  names: { flex: 1, gap: space[0.5] },
  entry: { flexDirection: 'row', alignItems: 'center', gap: space[1.5], marginLeft: 'auto' },
  field: {
    ...INPUT_METRICS,
    ...typeface('sansBold', 'md', 'snug'),
    minHeight: layout.touchTarget,
    paddingVertical: 0,
    borderWidth: borderWidth.strong,
    borderRadius: radius.md,
    borderColor: color.borderDefault,
    backgroundColor: color.surfacePage,
    outlineStyle: 'solid',
    outlineWidth: 0,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
  locked: { borderColor: 'transparent' },
  focused: { borderColor: color.primary, backgroundColor: color.surfaceCard },
  invalid: { borderColor: color.borderDanger },
  maximum: {
    ...typeface('sansSemibold', 'base', 'snug'),
    fontVariant: ['tabular-nums'],
    color: color.textSecondary,
  },
  problem: {
    ...typeface('sansRegular', 'sm', 'normal'),
    marginTop: space[1.5],
    textAlign: 'right',
  },
  danger: { color: color.dangerText },
});
