export { NewStudent as default } from '@/features/students/NewStudent';
