import { usePresentation } from '@/presentation/usePresentation';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { useBackOr } from '@/screenkit/page/useBackOr';

/** `context` is the workspace and the school year, as far as they are known. */
export function ScheduleHeader({ context }: { context: string }) {
  const { text } = usePresentation();
  return (
    <ScreenHeader
      title={text('Schedule')}
      subtitle={context || undefined}
      barSubtitle=""
      onBack={useBackOr('/classes')}
    />
  );
}
