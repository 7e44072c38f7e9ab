import { NotHereYet } from '@/shell/navigation/NotHereYet';

export function SettingsDetail({ section: _ }: { section: string }) {
  return <NotHereYet title="Settings" />;
}
