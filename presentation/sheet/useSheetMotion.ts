import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { scheduleOnUI } from 'react-native-worklets';
import { useCovering, useSeen } from '../useSeen';
import { type SheetSurroundings, useSheetSpring } from './useSheetSpring';

type SheetMotionOptions = SheetSurroundings & {
  visible: boolean;
  onDismiss: (() => void) | undefined;
};

/** What has happened since the modal was mounted. */
const NOT_SHOWN = { shown: false, measured: false, started: false };

/** Moves a bottom sheet to where its owner wants it, and asks the owner to close it. */
export function useSheetMotion({ visible, onDismiss, ...surroundings }: SheetMotionOptions) {
  const [isOut, setOut] = useState(!visible);
  const covers = useCovering(visible);
  const mounted = covers || !isOut;
  const isSeen = useSeen(visible);
  const [scrimLive, setScrimLive] = useState(false);
  const [requests, setRequests] = useState(0);
  const latest = useRef({ visible, onDismiss });
  const releaseVelocity = useRef(0);
  const stage = useRef(NOT_SHOWN);

  const { animate, travel, headerGesture, panelStyle, scrimStyle } = useSheetSpring({
    ...surroundings,
    draggable: visible && onDismiss !== undefined,
    onSettled: finish,
    onReleased: dismiss,
  });

  function finish(open: boolean) {
    if (open !== latest.current.visible) return;
    if (open) setScrimLive(true);
    else setOut(true);
  }

  function dismiss(velocity = 0) {
    const { visible: isWanted, onDismiss: askOwner } = latest.current;
    if (!isWanted || !askOwner) return;
    releaseVelocity.current = velocity;
    askOwner();
    setRequests((count) => count + 1);
  }

  /** The panel is laid out unseen, so its height is known before it rises. */
  function reach(step: 'shown' | 'measured') {
    stage.current = { ...stage.current, [step]: true };
    const { shown, measured, started } = stage.current;
    if (started || !shown || !measured || !latest.current.visible) return;
    stage.current = { shown, measured, started: true };
    scheduleOnUI(animate, true, 0, true);
  }

  function measure(height: number) {
    if (height <= 0) return;
    travel.set(height);
    reach('measured');
  }

  const follow = useEffectEvent((isWanted: boolean) => {
    const velocity = releaseVelocity.current;
    releaseVelocity.current = 0;
    if (stage.current.started) scheduleOnUI(animate, isWanted, velocity);
    else if (!isWanted) setOut(true);
  });

  useLayoutEffect(() => {
    latest.current = { visible, onDismiss };
    return () => {
      latest.current = { visible: false, onDismiss: undefined };
    };
  }, [visible, onDismiss]);

  useLayoutEffect(() => {
    if (visible) setOut(false);
    else setScrimLive(false);
    follow(visible);
  }, [visible]);

  // An owner that refuses to close the sheet gets it back where it was.
  const returnToOwner = useEffectEvent(() => visible && follow(true));
  useLayoutEffect(() => {
    if (requests > 0) returnToOwner();
  }, [requests]);

  useLayoutEffect(() => {
    if (!mounted) return;
    return () => {
      stage.current = NOT_SHOWN;
    };
  }, [mounted]);

  return {
    mounted,
    /** Whether the panel takes taps: neither the second one of those that opened it, nor while it closes. */
    panelLive: visible && isSeen,
    /** Whether a tap beside the sheet closes it. The tap that opened it must not. */
    scrimLive: scrimLive && isSeen,
    onShow: () => reach('shown'),
    measure,
    dismiss,
    headerGesture,
    panelStyle,
    scrimStyle,
  };
}
