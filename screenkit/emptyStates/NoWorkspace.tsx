import { usePresentation } from '@/presentation/usePresentation';
import { ScreenHeader } from '../headers/ScreenHeader';
import { goToTab } from '../page/goToTab';
import { Screen } from '../page/Screen';
import { SkeletonList, type SkeletonVariant } from '../skeletons/SkeletonList';
import { EmptyState } from './EmptyState';

type NoWorkspaceProps = {
  /** The English title of the page that it stands for. */
  title: string;
  onBack: () => void;
  /** The workspace is being opened: these parts of the page are to come. */
  loading: boolean;
  skeleton: { variant: SkeletonVariant; count: number };
  /** What a workspace is needed for, in English. */
  body: string;
};

/** Stands in place of a page that shows a workspace's records, while no workspace is open. */
export function NoWorkspace({ title, onBack, loading, skeleton, body }: NoWorkspaceProps) {
  const { text } = usePresentation();
  return (
    <Screen header={<ScreenHeader title={text(title)} onBack={onBack} />}>
      {loading ? (
        <SkeletonList {...skeleton} label="Opening workspace" />
      ) : (
        <EmptyState
          placement="screen"
          title="Choose a workspace"
          body={body}
          actionLabel="Open Home"
          onAction={() => goToTab('/')}
        />
      )}
    </Screen>
  );
}
