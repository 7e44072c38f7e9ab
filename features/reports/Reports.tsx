import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { periodLabel } from '@/domain/grading/gradingPeriods';
import type { ReportFormat } from '@/platform/reportFiles.types';
import { space } from '@/presentation/tokens/sizes';
import { unbroken } from '@/presentation/unbroken';
import { usePresentation } from '@/presentation/usePresentation';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { useAfterFirstPaint } from '@/screenkit/page/useAfterFirstPaint';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { useLater } from '@/screenkit/page/useLater';
import { useToast } from '@/shell/toasts/toastStore';
import { ReportExport } from './export/ReportExport';
import { ReportClassCard } from './parts/ReportClassCard';
import { type ReportLens, scopeOfAll, scopeOfClass } from './parts/reportScope';
import { inOrder } from './screen/classOrder';
import { LensCards } from './screen/LensCards';
import { ChosenLens, LENSES, LensTabs } from './screen/LensTabs';
import { MoreReports } from './screen/MoreReports';
import { NoReports } from './screen/NoReports';
import { ReportSelectors } from './screen/ReportSelectors';
import { useReportScreen } from './screen/useReportScreen';

/** Attendance and grades of the teacher's classes in one grading period. */
export function Reports() {
  const [lens, setLens] = useLens();
  // The figures of a view show at once, and its classes follow.
  const classLens = useLater(lens);
  return (
    <ChosenLens value={{ lens, setLens }}>
      <ReportPage classLens={classLens} />
    </ChosenLens>
  );
}

function ReportPage({ classLens }: { classLens: ReportLens }) {
  const { text, format } = usePresentation();
  const router = useRouter();
  const back = useBackOr();
  // What stands below them needs a scroll to be seen.
  const isPainted = useAfterFirstPaint();
  const { teacherId, workspace, schoolYearId, summary, loading, choice, period, choose } =
    useReportScreen();
  const toast = useToast();
  const [fileFormat, setFileFormat] = useState<ReportFormat>('pdf');
  const hasFailed = summary.error !== null;
  const isShown = !loading && !hasFailed && workspace !== null;
  const periodName = text(periodLabel(choice.gradingSystem, period));

  const selected = summary.classes.find(({ id }) => id === choice.schoolClass?.id);
  const classes = isShown ? (selected ? [selected] : summary.classes) : [];
  const year = choice.schoolYearLabel && format('S.Y. {0}', [unbroken(choice.schoolYearLabel)]);

  const scope = selected ? scopeOfClass(selected) : scopeOfAll(summary);
  const ids = classes.map(({ id }) => id).sort();
  const exportKey = JSON.stringify([
    teacherId,
    workspace?.id,
    schoolYearId,
    choice.gradingSystem,
    period,
    choice.schoolClass?.id,
    ids,
  ]);
  const [exportOpenFor, setExportOpenFor] = useState<string | null>(null);
  // Or the sheet would open by itself once the choice is the former again.
  if (exportOpenFor !== null && exportOpenFor !== exportKey) setExportOpenFor(null);

  function openExport() {
    if (classes.length > 0) {
      setExportOpenFor(exportKey);
      return;
    }
    const description = 'Choose an available class scope before exporting.';
    toast('No report available yet', { tone: 'info', description });
  }

  function openClass(classId: string) {
    if (classLens === 'attendance') router.push(`/classes/${classId}/attendance-overview`);
    else if (classLens === 'grades') router.push(`/classes/${classId}/grades?quarter=${period}`);
    else router.push(`/classes/${classId}`);
  }

  return (
    <Screen
      scroll={false}
      listLargeTitle
      header={
        <ScreenHeader
          title={text('Reports')}
          subtitle={[workspace?.name, year].filter(Boolean).join(' · ') || undefined}
          onBack={back}
          trailing={<HeaderButton icon="export" label="Export Report" onPress={openExport} />}
        />
      }
    >
      <ScreenList
        data={inOrder(classes, classLens)}
        keyExtractor={({ id }) => id}
        gap={space[3]}
        // The figures fill the page; the classes stand below.
        inSight={0}
        renderItem={({ item }) => (
          <ReportClassCard report={item} lens={classLens} period={periodName} onOpen={openClass} />
        )}
        ListHeaderComponent={
          <View style={styles.header}>
            <ScreenLargeTitle />
            {!hasFailed && (loading || classes.length > 0) && (
              <ReportSelectors
                choice={choice}
                period={period}
                classes={summary.classes}
                disabled={!isShown}
                onChoose={choose}
              />
            )}
            <LensTabs />
            {classes.length > 0 && (
              <LensCards scope={scope} period={periodName} isWhole={isPainted} />
            )}
          </View>
        }
        ListEmptyComponent={
          classes.length > 0 ? null : (
            <NoReports
              loading={loading}
              hasFailed={hasFailed}
              hasWorkspace={workspace !== null}
              onRetry={summary.retry}
            />
          )
        }
        ListFooterComponent={isPainted ? <MoreReports /> : null}
      />
      {isPainted && teacherId && workspace && classes.length > 0 && (
        <ReportExport
          key={exportKey}
          visible={exportOpenFor === exportKey}
          onDismiss={() => setExportOpenFor(null)}
          request={{
            teacherId,
            workspaceId: workspace.id,
            workspaceName: workspace.name,
            schoolYearId,
            quarter: period,
            gradingSystem: choice.gradingSystem,
            classId: choice.schoolClass?.id ?? null,
          }}
          subject={{
            scope: choice.schoolClass?.label ?? text('All Classes'),
            schoolYear: choice.schoolYearLabel,
            period: periodName,
            enrollments: scope.enrollmentCount,
          }}
          format={fileFormat}
          onFormat={setFileFormat}
        />
      )}
    </Screen>
  );
}

/** The view that the address asks for, until the teacher chooses another. */
function useLens() {
  const { view } = useLocalSearchParams<{ view?: string }>();
  const [chosen, setChosen] = useState<{ lens: ReportLens; whileView: typeof view } | null>(null);
  const asked = LENSES.find(({ value }) => value === view)?.value ?? 'overview';
  const lens = chosen && chosen.whileView === view ? chosen.lens : asked;
  return [lens, (next: ReportLens) => setChosen({ lens: next, whileView: view })] as const;
}

const styles = StyleSheet.create({
  header: { gap: space[4], paddingBottom: space[4] },
});
