export { Grades as default } from '@/features/attendance-gradebook/Grades';
