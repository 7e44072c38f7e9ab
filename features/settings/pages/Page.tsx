import type { Href } from 'expo-router';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { settingsStyles } from '@/presentation/settings/settingsStyles';
import { usePresentation } from '@/presentation/usePresentation';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';

type PageProps = {
  /** An English text, translated when it is drawn. */
  title: string;
  /** Where the back button leads after a reload. */
  parent?: Href;
  children: ReactNode;
};

/** The frame of every settings page. */
export function Page({ title, parent = '/settings', children }: PageProps) {
  const { text } = usePresentation();
  const back = useBackOr(parent);
  return (
    <Screen navClearance={false} header={<ScreenHeader title={text(title)} onBack={back} />}>
      <View style={settingsStyles.page}>{children}</View>
    </Screen>
  );
}
