import { usePresentation } from '@/presentation/usePresentation';
import { ScreenHeader } from '../headers/ScreenHeader';
import { goToTab } from '../page/goToTab';
import { Screen } from '../page/Screen';
import { SkeletonList, type SkeletonVariant } from '../skeletons/SkeletonList';
import { EmptyState } from './EmptyState';

type NoWorkspaceProps = {
  /** Of the page that it stands for, in English. */
  title: string;
  onBack: () => void;
  /** The workspace is being opened: these parts of the page are to come. */
  loading: boolean;
  skeleton: { variant: SkeletonVariant; count: number };
  /** What a workspace is needed for, in English. */
  body: string;
};

/** In place of a page that shows the records of the active workspace, while there is none. */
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
