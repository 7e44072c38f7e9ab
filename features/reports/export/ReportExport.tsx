import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { reportFiles } from '@/platform/reportFiles';
import type { ReportFormat } from '@/platform/reportFiles.types';
import { useScreenFocus } from '@/platform/screenFocus';
import { useSaving } from '@/screenkit/forms/useSaving';
import { type ExportedReport, exportReport } from './exportReport';
import type { QuarterlyExportRequest } from './quarterlyExport';
import { ReportExportSheet, type ReportSubject } from './ReportExportSheet';

type ReportExportProps = {
  visible: boolean;
  onDismiss: () => void;
  request: QuarterlyExportRequest;
  subject: ReportSubject;
  format: ReportFormat;
  onFormat: (format: ReportFormat) => void;
};

type Work = 'exporting' | 'viewing' | 'sharing';

/**
 * Makes a file of the reports and hands it out. It belongs to one choice of classes and period: give it
 * another `key` with another choice, and what was under way for the first comes to nothing.
 */
export function ReportExport({
  visible,
  onDismiss,
  request,
  subject,
  format,
  onFormat,
}: ReportExportProps) {
  const [exported, setExported] = useState<ExportedReport | null>(null);
  const [work, setWork] = useState<Work | null>(null);
  const { busy, failure, clearFailure, save } = useSaving({ inPage: true });
  const running = useRef<AbortController | null>(null);
  const focus = useScreenFocus();

  /** The file for sharing goes; the saved one stays the teacher's. */
  function leave() {
    running.current?.abort();
    reportFiles.discardPreparedReport(exported?.prepared ?? null);
    setExported(null);
    clearFailure();
    onDismiss();
  }
  const onLeave = useEffectEvent(leave);
  useEffect(() => focus.subscribe((isFocused) => !isFocused && onLeave()), [focus]);
  const discard = useEffectEvent(() => {
    running.current?.abort();
    reportFiles.discardPreparedReport(exported?.prepared ?? null);
  });
  useEffect(() => () => discard(), []);

  const run = (kind: Work, act: (signal: AbortSignal) => Promise<void>, failed: string) =>
    save(
      async () => {
        setWork(kind);
        const turn = new AbortController();
        running.current = turn;
        try {
          await Promise.race([act(turn.signal), aborted(turn.signal)]);
        } catch (error) {
          if (!turn.signal.aborted) throw error;
        }
      },
      () => ({ message: failed }),
    );

  return (
    <ReportExportSheet
      visible={visible}
      onDismiss={busy ? undefined : leave}
      subject={subject}
      format={format}
      onFormat={(chosen) => {
        clearFailure();
        onFormat(chosen);
      }}
      exported={exported}
      exporting={busy && work === 'exporting'}
      viewing={busy && work === 'viewing'}
      sharing={busy && work === 'sharing'}
      failure={failure}
      onExport={() =>
        run(
          'exporting',
          async (signal) => {
            const report = await exportReport(request, format, signal);
            if (!signal.aborted) setExported(report);
          },
          'Could not export the report. Check the available storage and try again.',
        )
      }
      onView={() =>
        exported &&
        run(
          'viewing',
          () => reportFiles.viewExportedReport(exported),
          'No compatible viewer could open this file. Use Share to open it with another app.',
        )
      }
      onShare={() =>
        exported &&
        run(
          'sharing',
          () => reportFiles.sharePreparedReport(exported.prepared),
          'Could not open sharing. Your exported file is still saved. Try again.',
        )
      }
    />
  );
}

/** The teacher has turned to something else: nobody waits for the work any longer, however long it takes. */
const aborted = (signal: AbortSignal) =>
  new Promise<void>((resolve) => signal.addEventListener('abort', () => resolve()));
