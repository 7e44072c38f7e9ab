export { NotificationsRedirect as default } from '@/shell/navigation/oldAddresses';
