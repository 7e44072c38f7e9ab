export { ParentContacts as default } from '@/features/students/ParentContacts';
