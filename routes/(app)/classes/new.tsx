export { NewClass as default } from '@/features/classes/NewClass';
