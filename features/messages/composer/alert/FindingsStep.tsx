import { createContext, use } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { FlagCard } from '@/records/flags/atRiskFlags';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { StepIntro } from '@/screenkit/forms/StepIntro';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { AlertSelectionRow } from './AlertSelectionRow';

/** Only what shows the choice is drawn with each tick: the page and its list would take too long. */
export const ChosenFindings = createContext<readonly string[]>([]);

type FindingsStepProps = {
  loading: boolean;
  flags: readonly FlagCard[];
  onChoose: (change: (flagIds: readonly string[]) => readonly string[]) => void;
};

/** Chooses the findings that parents are told about. */
export function FindingsStep({ loading, flags, onChoose }: FindingsStepProps) {
  const toggle = (id: string) =>
    onChoose((ids) => (ids.includes(id) ? ids.filter((each) => each !== id) : [...ids, id]));
  return (
    <ScreenList
      data={loading ? [] : flags}
      keyExtractor={({ id }) => id}
      inSight={8}
      gap={space[3]}
      showsVerticalScrollIndicator={false}
      ListHeaderComponent={
        <View style={styles.header}>
          <Announced>
            <StepIntro
              title="Which findings should be shared?"
              description="Choose open findings. Each alert uses the recorded evidence and threshold."
              art="messages"
            />
          </Announced>
          {!loading && flags.length > 0 && (
            <SelectAll
              total={flags.length}
              onSelectAll={() => onChoose(() => flags.map(({ id }) => id))}
              onClear={() => onChoose(() => [])}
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
      renderItem={({ item }) => <Finding flag={item} onToggle={toggle} />}
    />
  );
}

type FindingProps = { flag: FlagCard; onToggle: (id: string) => void };

function Finding({ flag: { id, severity, studentName, classLabel, why }, onToggle }: FindingProps) {
  return (
    <AlertSelectionRow
      id={id}
      severity={severity}
      studentName={studentName}
      classLabel={classLabel}
      why={why}
      selected={use(ChosenFindings).includes(id)}
      onToggle={onToggle}
    />
  );
}

type SelectAllProps = {
  total: number;
  onSelectAll: () => void;
  onClear: () => void;
};

function SelectAll({ total, onSelectAll, onClear }: SelectAllProps) {
  const count = use(ChosenFindings).length;
  const isAll = count === total;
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
