export { Permissions as default } from '@/features/accounts/Permissions';
