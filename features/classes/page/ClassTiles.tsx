import { useRouter } from 'expo-router';
import { usePresentation } from '@/presentation/usePresentation';
import type { ClassDetailModel } from '@/records/classes/classDetailModel';
import { useGradeBook } from '@/records/gradebook/useGradeBook';
import { type GlanceTile, GlanceTiles } from './GlanceTiles';
import { isRiskChecked, spokenAttendance, spokenAverage, spokenFlags } from './spokenTiles';

type ClassTilesProps = {
  classId: string;
  schoolClass: ClassDetailModel;
  period: number;
  onShowFlagged: () => void;
};

/** The ways from a class page to what belongs to the class. */
export function ClassTiles({ classId, schoolClass, period, onShowFlagged }: ClassTilesProps) {
  const router = useRouter();
  const presentation = usePresentation();
  // A gradebook that can't be read must not take the class page away.
  const { book } = useGradeBook(classId, period, { reportErrors: false });
  const page = `/classes/${classId}` as const;

  const tiles: GlanceTile[] = [
    {
      key: 'attendance',
      icon: 'attendance',
      label: 'Attendance',
      spoken: spokenAttendance(schoolClass, presentation),
      onPress: () => router.push(`${page}/attendance-overview`),
    },
    {
      key: 'average',
      icon: 'grades',
      label: 'Gradebook',
      spoken: spokenAverage(schoolClass, period, book, presentation),
      onPress: () => router.push(`${page}/grades?quarter=${period}`),
    },
    {
      key: 'flagged',
      icon: 'flagged',
      label: 'Flagged',
      spoken: spokenFlags(schoolClass, presentation),
      count: isRiskChecked(schoolClass) ? schoolClass.flaggedStudents : 0,
      onPress: onShowFlagged,
    },
  ];
  if (schoolClass.accessMode === 'teacher_managed') {
    tiles.push({
      key: 'edit',
      icon: 'edit',
      label: 'Edit Class',
      spoken: presentation.text('Edit Class'),
      onPress: () => router.push(`${page}/edit`),
    });
  }
  return <GlanceTiles tiles={tiles} />;
}
