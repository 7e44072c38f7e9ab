export { EditGradeItem as default } from '@/features/attendance-gradebook/EditGradeItem';
