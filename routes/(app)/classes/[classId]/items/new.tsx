export { NewGradeItem as default } from '@/features/attendance-gradebook/NewGradeItem';
