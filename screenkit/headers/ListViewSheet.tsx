import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import type { ListViewMode } from '@/records/preferences/listView';

const VIEWS = [
  { value: 'cards', label: 'Cards', icon: 'view-cards' },
  { value: 'grid', label: 'Grid', icon: 'view-grid' },
  { value: 'list', label: 'List', icon: 'view-list' },
] as const;

type ListViewSheetProps = {
  visible: boolean;
  onDismiss: () => void;
  view: ListViewMode;
  onView: (view: ListViewMode) => void;
};

/** Chooses how a tab lays out its list. */
export const ListViewSheet = ({ visible, onDismiss, view, onView }: ListViewSheetProps) => (
  <ChoiceSheet
    visible={visible}
    onDismiss={onDismiss}
    title="View"
    options={VIEWS}
    selected={view}
    onSelect={onView}
  />
);
