export { CreatingAccount as default } from '@/features/accounts/CreatingAccount';
