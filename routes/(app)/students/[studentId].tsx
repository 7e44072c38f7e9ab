export { StudentDetails as default } from '@/features/students/StudentDetails';
