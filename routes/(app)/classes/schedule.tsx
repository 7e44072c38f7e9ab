export { Schedule as default } from '@/features/home/Schedule';
