export { CommunicationWorkspace as default } from '@/features/messages/CommunicationWorkspace';
