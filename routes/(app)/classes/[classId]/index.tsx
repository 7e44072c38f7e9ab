export { ClassDetail as default } from '@/features/classes/ClassDetail';
