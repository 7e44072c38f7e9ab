import { useRouter } from 'expo-router';
import { useState } from 'react';
import { fullName } from '@/domain/people/learnerNames';
import {
  type EnrollmentChangeTarget,
  StudentEnrollmentConfirmation,
} from '../roster/StudentEnrollmentConfirmation';
import { StudentIdentityCard } from './StudentIdentityCard';
import { StudentInfoSheet } from './StudentInfoSheet';
import type { StudentClassContext, StudentDetailModel } from './studentDetail';

type LearnerCardProps = { student: StudentDetailModel; selectedClass: StudentClassContext };

/** The learner's card with all that opens from it. */
export function LearnerCard({ student, selectedClass }: LearnerCardProps) {
  const router = useRouter();
  const [isInfoOpen, setInfoOpen] = useState(false);
  const [changing, setChanging] = useState<EnrollmentChangeTarget | null>(null);
  const { id, displayName } = student;
  const { canEdit, droppedAt, enrollmentId, subjectName, sectionLabel } = selectedClass;
  const place = `studentId=${id}&classId=${selectedClass.id}` as const;

  return (
    <>
      <StudentIdentityCard
        studentId={id}
        name={fullName(student)}
        avatarName={displayName}
        lrn={student.lrn}
        section={sectionLabel}
        enrolled={droppedAt === null}
        onContacts={() => router.push(`/students/contacts?${place}`)}
        onDetails={() => setInfoOpen(true)}
      />
      <StudentInfoSheet
        visible={isInfoOpen}
        student={student}
        onDismiss={() => setInfoOpen(false)}
        {...(canEdit && {
          onEdit: () => router.push(`/classes/${selectedClass.id}/students/edit?studentId=${id}`),
          onEnrollmentChange: () =>
            setChanging({
              ...{ enrollmentId, subjectName, sectionLabel, droppedAt },
              studentName: displayName,
            }),
        })}
      />
      <StudentEnrollmentConfirmation target={changing} onDismiss={() => setChanging(null)} />
    </>
  );
}
