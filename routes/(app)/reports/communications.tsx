export { CommunicationsRedirect as default } from '@/shell/navigation/oldAddresses';
