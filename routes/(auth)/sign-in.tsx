export { SignIn as default } from '@/features/accounts/SignIn';
