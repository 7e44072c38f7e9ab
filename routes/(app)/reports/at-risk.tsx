export { AtRisk as default } from '@/features/reports/AtRisk';
