export { SendMessage as default } from '@/features/messages/composer/SendMessage';
