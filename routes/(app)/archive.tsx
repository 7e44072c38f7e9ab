export { Archive as default } from '@/features/classes/Archive';
