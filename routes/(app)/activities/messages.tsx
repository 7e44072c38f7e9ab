export { MessagesRedirect as default } from '@/shell/navigation/oldAddresses';
