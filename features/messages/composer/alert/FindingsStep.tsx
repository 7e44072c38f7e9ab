import { StyleSheet, Text, View } from 'react-native';
import type { FlagCard } from '@/features/reports/flags/atRiskFlags';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { StepIntro } from '@/screenkit/forms/StepIntro';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { AlertSelectionRow } from './AlertSelectionRow';

type FindingsStepProps = {
  loading: boolean;
  flags: readonly FlagCard[];
  selected: readonly string[];
  onSelect: (change: (selected: readonly string[]) => readonly string[]) => void;
};

/** Chooses the findings that parents are told about. */
export function FindingsStep({ loading, flags, selected, onSelect }: FindingsStepProps) {
  const toggle = (id: string) =>
    onSelect((ids) => (ids.includes(id) ? ids.filter((each) => each !== id) : [...ids, id]));
  return (
    <ScreenList
      data={loading ? [] : flags}
      extraData={selected}
      keyExtractor={({ id }) => id}
      initialNumToRender={8}
      gap={space[3]}
      showsVerticalScrollIndicator={false}
      ListHeaderComponent={
        <View style={styles.header}>
          <StepIntro
            title="Which findings should be shared?"
            description="Choose open findings. Each alert uses the recorded evidence and threshold."
            art="messages"
          />
          {!loading && flags.length > 0 && (
            <SelectAll
              count={selected.length}
              isAll={selected.length === flags.length}
              onSelectAll={() => onSelect(() => flags.map(({ id }) => id))}
              onClear={() => onSelect(() => [])}
            />
          )}
        </View>
      }
      ListEmptyComponent={
        loading ? (
          <SkeletonList variant="risk" count={3} label="Loading open findings" />
        ) : (
          <EmptyState
            placement="compact"
            mascot="no-notifications"
            title="No alerts to send"
            body="No open finding currently requires a parent/guardian alert."
          />
        )
      }
      renderItem={({ item: { id, severity, studentName, classLabel, why } }) => (
        <AlertSelectionRow
          id={id}
          severity={severity}
          studentName={studentName}
          classLabel={classLabel}
          why={why}
          selected={selected.includes(id)}
          onToggle={toggle}
        />
      )}
    />
  );
}

type SelectAllProps = {
  count: number;
  isAll: boolean;
  onSelectAll: () => void;
  onClear: () => void;
};

function SelectAll({ count, isAll, onSelectAll, onClear }: SelectAllProps) {
  const { paint, text, format } = usePresentation();
  return (
    <View style={styles.selection}>
      <Text style={paint([homeType.bodyStrong, styles.count])}>
        {format('{0} selected', [count])}
      </Text>
      <PressSurface
        role="button"
        aria-label={text(isAll ? 'Clear Selection' : 'Select All Findings')}
        onPress={isAll ? onClear : onSelectAll}
        radius={radius.pill}
        faceStyle={styles.pill}
      >
        <Text style={paint(homeType.link)}>{text(isAll ? 'Clear' : 'Select All')}</Text>
      </PressSurface>
    </View>
  );
}

const styles = StyleSheet.create({
  // As high above the first step's texts as above those of the others.
  header: { gap: space[4], paddingTop: space[6], paddingBottom: space[4] },
  selection: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  count: { flexShrink: 1, color: color.textPrimary },
  pill: {
    justifyContent: 'center',
    minHeight: layout.touchTarget,
    paddingHorizontal: space[4],
    backgroundColor: color.primarySubtle,
  },
});
