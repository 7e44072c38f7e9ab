export { SetPassword as default } from '@/features/accounts/SetPassword';
