export { RootTabs as default } from '@/shell/navigation/RootTabs';
