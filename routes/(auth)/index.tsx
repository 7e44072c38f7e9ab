export { Landing as default } from '@/features/accounts/Landing';
