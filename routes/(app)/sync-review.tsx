export { SyncReviewScreen as default } from '@/backend/screens/SyncReviewScreen';
