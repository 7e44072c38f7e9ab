export { NoticeRedirect as default } from '@/shell/navigation/oldAddresses';
