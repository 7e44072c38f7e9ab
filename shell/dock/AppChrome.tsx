import { usePathname } from 'expo-router';
import { type RefObject, use, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { InertView } from '@/platform/views/inertView';
import { PressSurface } from '@/presentation/PressSurface';
import { BottomBlurBackdrop } from '@/presentation/sheet/BottomBlurBackdrop';
import { layout, space, zIndex } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useCovering } from '@/presentation/useSeen';
import { useLater } from '@/screenkit/page/useLater';
import { outOfReach } from '../navigation/outOfReach';
import { ChromeEnabledContext } from './chromeEnabled';
import { activeTabFor } from './destinations';
import { NavDock } from './NavDock';
import { useChrome } from './useChrome';

/** The gap between the dock and what the phone keeps free at the bottom. */
const DOCK_LIFT = space[4];

type AppChromeProps = { page: RefObject<View | null> };

/** The floating dock over the tabs, and what lies between it and them. */
export function AppChrome({ page }: AppChromeProps) {
  const path = usePathname();
  const visible = use(ChromeEnabledContext) && activeTabFor(path) !== null;
  // Under a screen that opens, the dock is out of reach at once, and comes to rest when the screen shows.
  const earlierPath = useLater(path);
  return (
    <InertView inert={!visible} style={[styles.layer, !visible && outOfReach]}>
      <Dock page={page} path={visible ? path : earlierPath} />
    </InertView>
  );
}

function Dock({ page, path }: AppChromeProps & { path: string }) {
  const openTab = activeTabFor(path);
  const visible = use(ChromeEnabledContext) && openTab !== null;
  const { chrome, navigationTarget } = useChrome(visible, path);
  const covers = useCovering(chrome.drawerOpen) || chrome.drawerMounted;
  const bottom = useSafeAreaInsets().bottom + DOCK_LIFT;

  // Elsewhere the tab that lies beneath stays marked, for the way back.
  const [lastTab, setLastTab] = useState(openTab);
  if (openTab !== null && openTab !== lastTab) setLastTab(openTab);
  const activeTab = activeTabFor(navigationTarget) ?? openTab ?? lastTab;

  return (
    <>
      {visible && (
        <BottomBlurBackdrop
          target={page}
          height={bottom + layout.tabbarHeight + space[8]}
          style={styles.backdrop}
        />
      )}
      {visible && covers && <Scrim onPress={chrome.closeAll} />}
      <NavDock chrome={chrome} activeTab={activeTab} bottom={bottom} visible={visible} />
    </>
  );
}

/** Closes the menu when the teacher touches anything else. */
function Scrim({ onPress }: { onPress: () => void }) {
  const { text } = usePresentation();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.scrim, { top }]}>
      <PressSurface
        role="button"
        aria-label={text('Close Menu')}
        feedback={false}
        fill
        onPress={onPress}
        containerStyle={styles.full}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  backdrop: { zIndex: zIndex.overlay },
  scrim: { ...StyleSheet.absoluteFill, zIndex: zIndex.overlay },
  full: { flex: 1 },
});
