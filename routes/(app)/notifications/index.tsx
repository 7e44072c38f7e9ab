export { Notifications as default } from '@/features/messages/Notifications';
