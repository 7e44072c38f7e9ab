export { AccountsOnThisPhone as default } from '@/features/accounts/AccountsOnThisPhone';
