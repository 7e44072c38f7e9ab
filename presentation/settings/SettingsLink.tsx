import { type Href, useRouter } from 'expo-router';
import { SettingsRow, type SettingsRowProps } from './SettingsRow';

type SettingsLinkProps = Omit<SettingsRowProps, 'onPress' | 'opensSheet' | 'trailing'> & {
  to: Href;
};

/** A row that leads to a page. */
export function SettingsLink({ to, ...row }: SettingsLinkProps) {
  const router = useRouter();
  return <SettingsRow {...row} onPress={() => router.push(to)} />;
}
