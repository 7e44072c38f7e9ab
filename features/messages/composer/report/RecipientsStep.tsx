import { useState } from 'react';
import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import { usePresentation } from '@/presentation/usePresentation';
import { classOptions } from '@/screenkit/academics/classOptions';
import { GradingSystemNote } from '@/screenkit/academics/GradingSystemNote';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { Note } from '@/screenkit/notices/Note';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { SelectionRow } from '../frame/composerRows';
import { gradingSystemOf, type ReportDraft } from './reportDraft';
import { scopeText } from './scopeText';
import type { ReportClasses } from './useReportClasses';

export type ReportStepProps = {
  draft: ReportDraft;
  list: ReportClasses;
  onChange: (changed: Partial<ReportDraft>) => void;
};

/** Chooses whose parents get the report. */
export function RecipientsStep(step: ReportStepProps) {
  return (
    <>
      <ClassScope {...step} />
      <Note title="Only Eligible Contacts">
        Contacts without active consent, contacts that opted out, and contacts missing the selected
        channel are skipped automatically.
      </Note>
    </>
  );
}

const ALL = 'all';

function ClassScope({ draft, list, onChange }: ReportStepProps) {
  const presentation = usePresentation();
  const [isChoosing, setChoosing] = useState(false);
  const { loading, error, classes } = list;
  if (loading) return <SkeletonList variant="report" count={3} label="Loading report classes" />;
  if (error !== null) {
    return <EmptyState placement="compact" title="Reports unavailable" body={error} />;
  }
  if (classes.length === 0) {
    return (
      <EmptyState
        placement="compact"
        mascot="no-classes"
        title="No classes available"
        body="Add a class and record academic evidence before preparing reports."
      />
    );
  }
  return (
    <>
      <SelectionRow
        icon="classes"
        label="Class Scope"
        value={scopeText(draft, classes, presentation)}
        onPress={() => setChoosing(true)}
      />
      <GradingSystemNote shown={gradingSystemOf(draft)} available={list.availableGradingSystems} />
      <ChoiceSheet
        visible={isChoosing}
        onDismiss={() => setChoosing(false)}
        title="Class Scope"
        options={[{ value: ALL, label: 'All Classes', icon: 'classes' }, ...classOptions(classes)]}
        selected={draft.classId ?? ALL}
        onSelect={(id) => onChange({ classId: id === ALL ? null : id })}
      />
    </>
  );
}
