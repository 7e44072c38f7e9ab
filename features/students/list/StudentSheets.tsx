import { useRef } from 'react';
import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import { SortSheet } from '@/presentation/sheet/SortSheet';
import { useStudentViewStore } from '@/records/preferences/studentViewStore';
import { classOptions } from '@/screenkit/academics/classOptions';
import { ListViewSheet } from '@/screenkit/headers/ListViewSheet';
import type { StudentClassRef } from './readStudentList';
import type { StudentFilter, StudentFilters } from './shownStudents';

export type StudentSheet = 'show' | 'class' | 'sort' | 'view' | 'add';

export const FILTERS = [
  { value: 'starred', label: 'Starred', icon: 'star' },
  { value: 'flagged', label: 'Flagged Students', icon: 'at-risk' },
  { value: 'critical', label: 'Critical Flags Only', icon: 'risk-critical' },
] as const satisfies readonly { value: StudentFilter; label: string; icon: string }[];

const SORT_KEYS = [
  { value: 'last', label: 'Last Name', icon: 'student' },
  { value: 'first', label: 'First Name', icon: 'nickname' },
  { value: 'section', label: 'Section', icon: 'section' },
  { value: 'flags', label: 'Flags', icon: 'at-risk' },
] as const;

const BY_LETTER = { asc: 'A to Z', desc: 'Z to A' };
const DIRECTIONS = {
  last: BY_LETTER,
  first: BY_LETTER,
  section: BY_LETTER,
  flags: { asc: 'Fewest to Most', desc: 'Most to Fewest' },
};

type StudentSheetsProps = {
  open: StudentSheet | null;
  onClose: () => void;
  classes: readonly StudentClassRef[];
  addTargets: readonly StudentClassRef[];
  filters: StudentFilters;
  onFilter: (changed: Partial<StudentFilters>) => void;
  onLayout: () => void;
  onAdd: (classId: string) => void;
};

/** The choices of the learners' list: whom it shows, how, and to which class a new one goes. */
export function StudentSheets(props: StudentSheetsProps) {
  const { open, onClose, classes, addTargets, filters, onFilter, onLayout, onAdd } = props;
  const { sort, direction, view, setSort, setDirection, setView } = useStudentViewStore();
  const wanted = useRef<string | null>(null);
  return (
    <>
      <ChoiceSheet
        visible={open === 'class'}
        onDismiss={onClose}
        title="Class"
        clear={{ label: 'All Classes', icon: 'roster' }}
        onClear={() => onFilter({ classId: null })}
        options={classOptions(classes)}
        selected={filters.classId}
        onSelect={(classId) => onFilter({ classId })}
      />
      <ChoiceSheet
        visible={open === 'show'}
        onDismiss={onClose}
        title="Show"
        clear={{ label: 'All Students', icon: 'roster' }}
        onClear={() => onFilter({ show: null })}
        options={FILTERS}
        selected={filters.show}
        onSelect={(show) => onFilter({ show })}
      />
      <SortSheet
        visible={open === 'sort'}
        onDismiss={onClose}
        keys={SORT_KEYS}
        directionLabels={DIRECTIONS}
        sort={sort}
        direction={direction}
        onSort={(key) => {
          setSort(key);
          setDirection(key === 'flags' ? 'desc' : 'asc');
        }}
        onDirection={setDirection}
      />
      <ChoiceSheet
        visible={open === 'add'}
        onDismiss={onClose}
        title="Add Student To"
        options={classOptions(addTargets)}
        onSelect={(classId) => {
          wanted.current = classId;
        }}
        onClosed={() => {
          if (wanted.current) onAdd(wanted.current);
          wanted.current = null;
        }}
      />
      <ListViewSheet
        visible={open === 'view'}
        onDismiss={onClose}
        view={view}
        onView={(next) => {
          onLayout();
          setView(next);
        }}
      />
    </>
  );
}
