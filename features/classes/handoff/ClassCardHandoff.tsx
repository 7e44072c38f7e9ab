import { type ReactNode, use, useRef } from 'react';
import { View } from 'react-native';
import { systemClock } from '@/platform/clock';
import { useReduceMotion } from '@/platform/reduceMotion';
import { PressSurface, type PressSurfaceProps } from '@/presentation/PressSurface';
import { duration } from '@/presentation/tokens/motion';
import { radius as radii } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { prefetchClassDetail } from '@/records/classes/useClassDetail';
import { HandoffActionsContext } from './handoffContext';
import type { Frame } from './handoffFrames';

/** A card held longer than this may have moved since it was measured. */
const PRESS_WINDOW_MS = 2 * duration.slower;

export type ClassCardHandoffProps = Omit<
  PressSurfaceProps,
  'children' | 'surfaceRef' | 'onPress'
> & {
  classId: string;
  enabled?: boolean;
  children: ReactNode;
  onPress?: () => void;
};

/** The press surface of a card that opens its class page: the page is read ahead, the card flies. */
export function ClassCardHandoff({
  classId,
  enabled = true,
  children,
  onPress,
  ...surface
}: ClassCardHandoffProps) {
  const { paint } = usePresentation();
  const reduceMotion = useReduceMotion();
  const actions = use(HandoffActionsContext);
  const card = useRef<View>(null);
  const measured = useRef<{ frame: Frame; at: number } | null>(null);
  const touches = useRef(0);
  const flies = enabled && !reduceMotion && actions !== null;

  function touchDown() {
    if (enabled) prefetchClassDetail(classId);
    if (!flies) return;
    measured.current = null;
    touches.current += 1;
    const touch = touches.current;
    card.current?.measureInWindow((x, y, width, height) => {
      if (touch !== touches.current) return;
      measured.current = { frame: { x, y, width, height }, at: systemClock.now() };
    });
  }

  function press() {
    const { frame, at = 0 } = measured.current ?? {};
    if (flies && frame && systemClock.now() - at < PRESS_WINDOW_MS) {
      const corners = { borderRadius: surface.radius ?? radii.xl };
      actions.begin(
        classId,
        frame,
        <View style={[{ flex: 1 }, corners, paint(surface.containerStyle)]}>
          <View style={[{ flex: 1, overflow: 'hidden' }, paint(surface.faceStyle), corners]}>
            {children}
          </View>
        </View>,
      );
    }
    onPress?.();
  }

  return (
    <PressSurface {...surface} surfaceRef={card} onPressIn={touchDown} onPress={press}>
      {children}
    </PressSurface>
  );
}
