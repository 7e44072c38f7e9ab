export { AttendanceOverview as default } from '@/features/attendance-gradebook/AttendanceOverview';
