export { Devices as default } from '@/features/accounts/Devices';
