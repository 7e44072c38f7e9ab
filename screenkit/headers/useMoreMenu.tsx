import { type ReactNode, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { HeaderButton } from './HeaderButton';
import { MoreMenu } from './MoreMenu';
import type { MoreMenuItem } from './MoreMenuRow';

/** A header's overflow menu: null without items. It opens under the measured header. */
export function useMoreMenu(items: MoreMenuItem[] = [], label = 'More Actions') {
  const [isOpen, setIsOpen] = useState(false);
  const [headerHeight, setHeaderHeight] = useState(0);

  const menu: ReactNode = items.length > 0 && (
    <>
      <HeaderButton icon="more" label={label} expanded={isOpen} onPress={() => setIsOpen(true)} />
      <MoreMenu
        visible={isOpen}
        onDismiss={() => setIsOpen(false)}
        items={items}
        anchorHeight={headerHeight}
      />
    </>
  );
  return {
    menu,
    onHeaderLayout: ({ nativeEvent }: LayoutChangeEvent) =>
      setHeaderHeight(nativeEvent.layout.height),
  };
}
