export { ArchivedClasses as default } from '@/features/classes/ArchivedClasses';
