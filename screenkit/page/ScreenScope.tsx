import type { ReactNode } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import {
  HeaderScrollContext,
  LargeTitleContext,
  type LargeTitleSlot,
  ScreenFooterContext,
  type ScreenFooterRoom,
  ScrollListenContext,
  type ScrollListener,
  ScrollReportContext,
} from './screenContexts';

type ScreenScopeProps = {
  headerScroll: SharedValue<number>;
  titleSlot: LargeTitleSlot | null;
  footer: ScreenFooterRoom;
  report: ScrollListener;
  listen: (listener: ScrollListener) => () => void;
  children: ReactNode;
};

/** What the parts of a page learn from their scaffold. */
export function ScreenScope({
  headerScroll,
  titleSlot,
  footer,
  report,
  listen,
  children,
}: ScreenScopeProps) {
  return (
    <HeaderScrollContext value={headerScroll}>
      <LargeTitleContext value={titleSlot}>
        <ScreenFooterContext value={footer}>
          <ScrollReportContext value={report}>
            <ScrollListenContext value={listen}>{children}</ScrollListenContext>
          </ScrollReportContext>
        </ScreenFooterContext>
      </LargeTitleContext>
    </HeaderScrollContext>
  );
}
