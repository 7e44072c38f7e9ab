import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ReportFormat } from '@/platform/reportFiles.types';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { ChoiceCard } from '@/presentation/choices/ChoiceCard';
import { Icon } from '@/presentation/Icon';
import { NamedGroup } from '@/presentation/NamedGroup';
import { Sheet } from '@/presentation/sheet/Sheet';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { FormFailure } from '@/screenkit/forms/FormFailure';
import { ExportedFile } from './ExportedFile';
import type { ExportedReport } from './exportReport';

/** What the exported file will be about. */
export type ReportSubject = {
  scope: string;
  schoolYear: string | null;
  period: string;
  /** Pairs of a learner and a class. */
  enrollments: number;
};

type ReportExportSheetProps = {
  visible: boolean;
  /** Closes the sheet; missing while something runs. */
  onDismiss?: () => void;
  subject: ReportSubject;
  format: ReportFormat;
  onFormat: (format: ReportFormat) => void;
  exported: ExportedReport | null;
  exporting: boolean;
  viewing: boolean;
  sharing: boolean;
  failure: string | null;
  onExport: () => void;
  onView: () => void;
  onShare: () => void;
};

const FORMATS = [
  {
    format: 'pdf',
    title: 'PDF Report',
    subtitle: 'A formatted report for reading or printing.',
  },
  {
    format: 'csv',
    title: 'CSV Spreadsheet',
    subtitle: 'Detailed rows for Excel and other spreadsheets.',
  },
] as const;

const CONTENTS =
  'Includes student names, IDs, saved attendance and grades for the selected period. Attendance covers each current enrollment’s recorded days, not only that grading period.';

const MOST_OF_WINDOW = 0.7;

/** Chooses the file to make of the reports, and then says where it is. */
export function ReportExportSheet(props: ReportExportSheetProps) {
  const { visible, onDismiss, exported, failure } = props;
  const { height } = useWindowSize();
  return (
    <Sheet
      visible={visible}
      onDismiss={onDismiss}
      title={exported ? 'Report Exported' : 'Export Report'}
      closeLabel="Close Export Report"
      footer={
        <View style={styles.footer}>
          {failure && <FormFailure message={failure} />}
          <Buttons {...props} />
        </View>
      }
    >
      {(paddingBottom) => (
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={{ maxHeight: height * MOST_OF_WINDOW }}
          contentContainerStyle={[styles.content, { paddingBottom }]}
        >
          {exported ? (
            <ExportedFile exported={exported} period={props.subject.period} />
          ) : (
            <FormatChoice {...props} />
          )}
        </ScrollView>
      )}
    </Sheet>
  );
}

function Buttons(props: ReportExportSheetProps) {
  const { exported, exporting, viewing, sharing, onExport, onView, onShare } = props;
  if (!exported) {
    return (
      <Button
        label={exporting ? 'Exporting Report…' : 'Export Report'}
        variant="ink"
        icon="export"
        loading={exporting}
        onPress={onExport}
      />
    );
  }
  return (
    <View style={styles.buttons}>
      <Button
        label="View Report"
        variant="ink"
        loading={viewing}
        disabled={sharing}
        onPress={onView}
        containerStyle={styles.button}
      />
      <Button
        label="Share"
        variant="neutral"
        icon="share"
        loading={sharing}
        disabled={viewing}
        onPress={onShare}
        containerStyle={styles.button}
      />
    </View>
  );
}

function FormatChoice({ subject, format, onFormat, exporting }: ReportExportSheetProps) {
  const { paint, text, format: fill } = usePresentation();
  const { scope, schoolYear, period, enrollments } = subject;
  return (
    <>
      <View style={paint(styles.summary)}>
        <Text style={paint(homeType.rowTitle)}>{scope}</Text>
        <Text style={paint(homeType.meta)}>
          {[schoolYear && fill('S.Y. {0}', [schoolYear]), period].filter(Boolean).join(' · ')}
        </Text>
        <Text style={paint(homeType.meta)}>
          {fill('Current class enrollments: {0}', [enrollments])}
        </Text>
      </View>
      <NamedGroup label={text('Report Format')} style={styles.formats}>
        {FORMATS.map((each) => (
          <ChoiceCard
            key={each.format}
            leading={<Icon name={each.format} size="lg" color={color.textBrand} />}
            title={each.title}
            subtitle={each.subtitle}
            selected={each.format === format}
            disabled={exporting}
            onPress={() => onFormat(each.format)}
          />
        ))}
      </NamedGroup>
      <Text style={paint(homeType.body)}>{text(CONTENTS)}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: space[4], paddingHorizontal: space[5] },
  footer: { gap: space[3] },
  summary: {
    gap: space[1],
    padding: space[4],
    borderRadius: radius.lg,
    backgroundColor: color.surfaceSunken,
  },
  formats: { gap: space[2] },
  buttons: { flexDirection: 'row', gap: space[3] },
  button: { flex: 1 },
});
