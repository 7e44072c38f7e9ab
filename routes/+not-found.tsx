export { UnknownAddress as default } from '@/shell/navigation/UnknownAddress';
