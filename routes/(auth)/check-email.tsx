export { CheckEmail as default } from '@/features/accounts/CheckEmail';
