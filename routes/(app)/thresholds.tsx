export { Thresholds as default } from '@/features/reports/Thresholds';
