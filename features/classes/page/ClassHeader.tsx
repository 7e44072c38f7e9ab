import { useRouter } from 'expo-router';
import type { ClassDetailModel } from '@/records/classes/classDetailModel';
import type { MoreMenuItem } from '@/screenkit/headers/MoreMenuRow';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { ClassStarButton } from './ClassStarButton';

type ClassHeaderProps = {
  classId: string;
  schoolClass: ClassDetailModel;
  onBack: () => void;
  onAddStudent?: () => void;
  /** Asks whether to archive the class, or to restore it. */
  onArchive: (toArchive: boolean) => void;
  isArchiving: boolean;
};

/** The bar above a class page, with the star and the menu of all that can be done to the class. */
export function ClassHeader(props: ClassHeaderProps) {
  const { classId, schoolClass, onBack, onAddStudent, onArchive, isArchiving } = props;
  const router = useRouter();
  const { isArchived } = schoolClass;

  const actions: MoreMenuItem[] = [];
  if (onAddStudent) {
    actions.push(
      { label: 'Add Student', icon: 'add-student', onPress: onAddStudent },
      {
        label: 'Manage Enrollments',
        icon: 'roster',
        onPress: () => router.push(`/classes/${classId}/students/manage`),
      },
    );
  }
  if (schoolClass.accessMode === 'teacher_managed') {
    actions.push({
      label: isArchived ? 'Restore Class' : 'Archive Class',
      icon: isArchived ? 'unarchive' : 'archive',
      tone: isArchived ? undefined : 'danger',
      disabled: isArchiving,
      afterDismiss: true,
      onPress: () => onArchive(!isArchived),
    });
  }
  return (
    <ScreenHeader
      title={schoolClass.subjectName}
      barSubtitle={schoolClass.sectionLabel}
      onBack={onBack}
      secondaryAction={<ClassStarButton classId={classId} subjectName={schoolClass.subjectName} />}
      moreMenu={actions}
      moreLabel="Class Actions"
    />
  );
}
