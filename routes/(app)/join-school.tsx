export { JoinSchool as default } from '@/features/accounts/JoinSchool';
