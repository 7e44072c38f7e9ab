export { EditClass as default } from '@/features/classes/EditClass';
