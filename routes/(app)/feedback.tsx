export { Feedback as default } from '@/features/accounts/Feedback';
