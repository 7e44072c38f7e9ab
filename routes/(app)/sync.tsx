export { Sync as default } from '@/backend/screens/Sync';
