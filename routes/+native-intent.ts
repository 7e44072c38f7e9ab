export { redirectSystemPath } from '@/shell/start/redirectSystemPath';
