export { NoticeScreen as default } from '@/features/messages/NoticeScreen';
