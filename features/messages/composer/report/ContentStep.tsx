import { useState } from 'react';
import { periodOptions } from '@/domain/grading/gradingPeriods';
import { SettingsRows } from '@/presentation/settings/SettingsRows';
import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import { usePresentation } from '@/presentation/usePresentation';
import { ReviewRow, SelectionRow, ToggleRow } from '../frame/composerRows';
import type { ReportStepProps } from './RecipientsStep';
import { gradingSystemOf, kindOf, periodOf, periodTextOf } from './reportDraft';
import { scopeText } from './scopeText';

const REPORT_TYPES = { term: 'Term Report', quarter: 'Quarterly Report' } as const;

type ContentStepProps = ReportStepProps & { onEditClasses: () => void };

/** Chooses the grading period and what of it the report tells. */
export function ContentStep({ draft, list, onChange, onEditClasses }: ContentStepProps) {
  const presentation = usePresentation();
  const { text } = presentation;
  const [sheet, setSheet] = useState<'type' | 'period' | null>(null);
  const close = () => setSheet(null);
  const systems = list.availableGradingSystems;
  return (
    <>
      {systems.length > 1 && (
        <>
          <SelectionRow
            icon="report"
            label="Report Type"
            value={text(REPORT_TYPES[draft.kind])}
            onPress={() => setSheet('type')}
          />
          {/* Another type selects all its classes, whatever was chosen before. */}
          <ReviewRow
            icon="classes"
            label="Class Scope"
            value={
              list.loading
                ? text('Loading report classes')
                : scopeText(draft, list.classes, presentation)
            }
            onEdit={onEditClasses}
          />
        </>
      )}
      <SelectionRow
        icon="quarter"
        label="Reporting Period"
        value={text(periodTextOf(draft))}
        onPress={() => setSheet('period')}
      />
      <SettingsRows>
        <ToggleRow
          icon="attendance"
          title="Attendance Summary"
          detail="Recorded status totals and attendance rate"
          value={draft.attendance}
          onChange={(attendance) => onChange({ attendance })}
        />
        <ToggleRow
          icon="grades"
          title="Grade Summary"
          detail="Computed results and assessment coverage"
          value={draft.grades}
          onChange={(grades) => onChange({ grades })}
        />
      </SettingsRows>
      <ChoiceSheet
        visible={sheet === 'type'}
        onDismiss={close}
        title="Report Type"
        options={systems.map((system) => ({
          value: kindOf(system),
          label: REPORT_TYPES[kindOf(system)],
          icon: 'quarter',
        }))}
        selected={draft.kind}
        onSelect={(kind) => onChange({ kind, period: null, classId: null })}
      />
      <ChoiceSheet
        visible={sheet === 'period'}
        onDismiss={close}
        title="Reporting Period"
        options={periodOptions(gradingSystemOf(draft)).map((option) => ({
          ...option,
          icon: 'quarter',
        }))}
        selected={periodOf(draft)}
        onSelect={(period) => onChange({ period })}
      />
    </>
  );
}
