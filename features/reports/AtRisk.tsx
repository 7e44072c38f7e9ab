import { useRouter } from 'expo-router';
import { useDeferredValue, useRef, useState } from 'react';
import type { FlatList } from 'react-native';
import { useSession } from '@/backend/session/sessionStore';
import { useOpenStudent } from '@/features/students/record/useOpenStudent';
import { relativeTime } from '@/localisation/dateTexts';
import { useNow } from '@/localisation/useNow';
import { systemClock } from '@/platform/clock';
import { useReduceMotion } from '@/platform/reduceMotion';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { DOUBLE_TAP_MS } from '@/presentation/useSeen';
import type { FlagCard } from '@/records/flags/atRiskFlags';
import { useAtRiskFlags, useRiskFreshness } from '@/records/flags/useAtRiskFlags';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { goToTab } from '@/screenkit/page/goToTab';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { checkLine, noFlagsText } from './atRisk/checkTexts';
import { FilteredEmptyState } from './atRisk/FilteredEmptyState';
import { FlagFindingCard } from './atRisk/FlagFindingCard';
import { countFindings, EVERY_FINDING, type FindingSearch, shownFindings } from './atRisk/findings';
import { MonitoringHeader } from './atRisk/MonitoringHeader';
import { MonitoringNote } from './atRisk/MonitoringNote';

/** The learners whom the nightly check found at risk, the most pressing first. */
export function AtRisk() {
  const { text, dateText } = usePresentation();
  const router = useRouter();
  const openStudent = useOpenStudent();
  const back = useBackOr('/reports');
  const now = useNow();
  const teacherId = useSession()?.user?.id ?? null;
  const { loading, flags } = useAtRiskFlags(teacherId);
  const freshness = useRiskFreshness(teacherId);
  const [find, setFind] = useState<FindingSearch>(EVERY_FINDING);
  // The chip and the field answer at once, and the list a moment later.
  const listed = useDeferredValue(find);
  const findings = shownFindings(flags, listed);

  const list = useRef<FlatList<FlagCard>>(null);
  const reducesMotion = useReduceMotion();
  // Else the keyboard would hide what is found.
  const scrollTo = (offset: number) =>
    list.current?.scrollToOffset({ offset: offset - space[3], animated: !reducesMotion });

  const openLearner = ({ studentId, classId }: FlagCard) => void openStudent(studentId, classId);

  const header = (
    <ScreenHeader
      title={text('At-Risk Monitoring')}
      onBack={back}
      backLabel="Back To Reports"
      moreMenu={
        flags.length > 0
          ? [
              {
                icon: 'send',
                label: 'View Delivery History',
                onPress: () => router.push('/messages'),
              },
            ]
          : undefined
      }
    />
  );

  if (loading) {
    return (
      <Screen header={header}>
        <SkeletonList variant="risk" count={4} label="Loading at-risk findings" />
      </Screen>
    );
  }
  if (flags.length === 0) {
    return (
      <Screen header={header}>
        <EmptyState
          placement="screen"
          illustration="at-risk-review"
          {...noFlagsText(freshness, now)}
          {...(freshness.classes === 0 && {
            actionLabel: 'Open Classes',
            onAction: () => goToTab('/classes'),
          })}
          footnote={<MonitoringNote />}
        />
      </Screen>
    );
  }
  return (
    <Screen scroll={false} listLargeTitle header={header}>
      <ScreenList
        ref={list}
        data={findings}
        keyExtractor={({ id }) => id}
        gap={space[3]}
        inSight={2}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        renderItem={({ item }) => (
          <FlagFindingCard
            flag={item}
            ago={dateText(relativeTime, item.flaggedAt, now.getTime())}
            onOpen={openLearner}
          />
        )}
        ListHeaderComponent={
          <>
            <ScreenLargeTitle />
            <MonitoringHeader
              counts={countFindings(flags)}
              find={find}
              onFind={(changed) => setFind((latest) => ({ ...latest, ...changed }))}
              shown={findings.length}
              // A second tap beside the field would close the keyboard again.
              onSearchFocus={(top) => systemClock.after(DOUBLE_TAP_MS, () => scrollTo(top))}
            />
          </>
        }
        ListEmptyComponent={
          <FilteredEmptyState find={listed} onShowAll={() => setFind(EVERY_FINDING)} />
        }
        ListFooterComponent={<MonitoringNote lastCheck={checkLine(freshness, now)} />}
      />
    </Screen>
  );
}
