export { ItemScores as default } from '@/features/attendance-gradebook/ItemScores';
