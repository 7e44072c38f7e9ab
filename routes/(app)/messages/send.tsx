export { SendMessage as default } from '@/features/messages/SendMessage';
