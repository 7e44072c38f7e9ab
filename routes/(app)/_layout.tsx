export { AppLayout as default } from '@/shell/signedIn/AppLayout';
