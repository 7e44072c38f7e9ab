import { usePresentation } from '@/presentation/usePresentation';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';

type PageProps = { title: string; onBack: () => void };

const FIELDS = ['Title', 'Component', 'Grading Period', 'Highest Possible Score', 'Date'];

type ItemFormLoadingProps = PageProps & { backLabel: string; label: string };

/** Stands in place of an assessment's form until it can be filled. */
export function ItemFormLoading({ title, onBack, backLabel, label }: ItemFormLoadingProps) {
  const { text } = usePresentation();
  return (
    <Screen
      navClearance={false}
      header={
        <ScreenHeader
          title={text(title)}
          largeTitle={false}
          onBack={onBack}
          backLabel={backLabel}
        />
      }
    >
      <SkeletonList variant="form" fields={FIELDS} label={label} />
    </Screen>
  );
}

export function ItemFormUnavailable({ title, onBack, body }: PageProps & { body: string }) {
  const { text } = usePresentation();
  return (
    <Screen header={<ScreenHeader title={text(title)} largeTitle={false} onBack={onBack} />}>
      <EmptyState
        placement="screen"
        illustration="gradebook"
        title="Class unavailable"
        body={body}
      />
    </Screen>
  );
}
