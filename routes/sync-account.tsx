export { SyncAccount as default } from '@/features/accounts/SyncAccount';
