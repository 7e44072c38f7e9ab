import { type ReactNode, use, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurSource } from '@/platform/views/blur';
import { InertView } from '@/platform/views/inertView';
import { GateOpenContext } from '../signedIn/gateOpen';
import { AppChrome } from './AppChrome';
import { useDrawerStore } from './drawerStore';

/** The screens of the signed-in area with the dock over them. */
export function NavigationFrame({ children }: { children: ReactNode }) {
  const page = useRef<View>(null);
  const isCovered = useDrawerStore(({ open }) => open);
  return (
    <View style={styles.full}>
      <BlurSource ref={page} style={styles.full}>
        <InertView inert={isCovered} style={styles.full}>
          {children}
        </InertView>
      </BlurSource>
      {use(GateOpenContext) && <AppChrome page={page} />}
    </View>
  );
}

const styles = StyleSheet.create({ full: { flex: 1 } });
