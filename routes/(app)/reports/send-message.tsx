export { SendMessageRedirect as default } from '@/shell/navigation/oldAddresses';
