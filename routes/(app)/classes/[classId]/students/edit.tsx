export { EditStudent as default } from '@/features/students/EditStudent';
