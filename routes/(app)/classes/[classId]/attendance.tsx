export { Attendance as default } from '@/features/attendance-gradebook/Attendance';
