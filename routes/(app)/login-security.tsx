export { LoginSecurity as default } from '@/features/accounts/LoginSecurity';
