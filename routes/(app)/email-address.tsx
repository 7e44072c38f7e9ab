export { EmailAddress as default } from '@/features/accounts/EmailAddress';
