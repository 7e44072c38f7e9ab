import { TabList, TabSlot, Tabs, TabTrigger } from 'expo-router/ui';
import { StyleSheet } from 'react-native';
import { TabScreenContext } from '@/screenkit/page/screenContexts';

/** The three tabs. The dock switches between them, so they need no bar of their own. */
export function RootTabs() {
  return (
    <Tabs options={{ backBehavior: 'history' }}>
      <TabScreenContext value={true}>
        <TabSlot detachInactiveScreens={false} />
      </TabScreenContext>
      <TabList style={styles.hidden}>
        <TabTrigger name="home" href="/" />
        <TabTrigger name="classes" href="/classes" />
        <TabTrigger name="students" href="/students" />
      </TabList>
    </Tabs>
  );
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
