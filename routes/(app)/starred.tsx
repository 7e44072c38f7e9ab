export { Starred as default } from '@/features/home/Starred';
