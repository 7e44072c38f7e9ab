export { SignUp as default } from '@/features/accounts/SignUp';
