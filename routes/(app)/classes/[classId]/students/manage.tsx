export { ManageEnrollments as default } from '@/features/students/ManageEnrollments';
