export { GlobalSearch as default } from '@/features/home/GlobalSearch';
