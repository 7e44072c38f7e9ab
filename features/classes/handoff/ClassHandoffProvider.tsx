import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { systemClock } from '@/platform/clock';
import { useReduceMotion } from '@/platform/reduceMotion';
import { duration } from '@/presentation/tokens/motion';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { HandoffLayer } from './HandoffLayer';
import {
  type ClassHandoff,
  type HandoffActions,
  HandoffActionsContext,
  RunningHandoffContext,
} from './handoffContext';
import { type Frame, isDrawable } from './handoffFrames';

/** The page must have told where its panel is by then, or the card's copy goes. */
const WAIT_MS = duration.slower + duration.base;
/** The flight is over by then, even if nobody says so. */
const FLIGHT_MS = duration.slow + duration.base;

/** Lets a pressed class card fly above all screens into the panel of its class page. */
export function ClassHandoffProvider({ children }: { children: ReactNode }) {
  const reduceMotion = useReduceMotion();
  const workspaceId = useWorkspaceStore((state) => state.activeId);
  const root = useRef<View>(null);
  const origin = useRef({ x: 0, y: 0 });
  const [handoffs] = useState(makeHandoffs);
  const [running, setRunning] = useState<ClassHandoff | null>(null);

  useEffect(() => handoffs.follow(setRunning), [handoffs]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: either change ends what is running
  useEffect(() => () => handoffs.end(), [handoffs, workspaceId, reduceMotion]);

  const inRoot = (frame: Frame) => ({
    ...frame,
    x: frame.x - origin.current.x,
    y: frame.y - origin.current.y,
  });
  const actions: HandoffActions = {
    begin(classId, frame, source) {
      if (!reduceMotion && isDrawable(frame)) handoffs.begin(classId, inRoot(frame), source);
    },
    arrive(token, frame, target) {
      if (isDrawable(frame)) handoffs.arrive(token, inRoot(frame), target);
    },
  };

  return (
    <HandoffActionsContext value={actions}>
      <RunningHandoffContext value={running}>
        <View
          ref={root}
          collapsable={false}
          style={styles.root}
          onLayout={() =>
            root.current?.measureInWindow((x, y) => {
              origin.current = { x, y };
            })
          }
        >
          {children}
          {running && (
            <View aria-hidden style={styles.overlay}>
              <HandoffLayer
                key={running.token}
                handoff={running}
                onEnd={() => handoffs.end(running.token)}
              />
            </View>
          )}
        </View>
      </RunningHandoffContext>
    </HandoffActionsContext>
  );
}

/** The one running hand-off. Each call sees at once what the one before it did. */
function makeHandoffs(clock = systemClock) {
  let running: ClassHandoff | null = null;
  let lastToken = 0;
  let cancelTimer = () => {};
  let tell = (_running: ClassHandoff | null) => {};

  function set(next: ClassHandoff | null, limitMs = 0) {
    cancelTimer();
    running = next;
    tell(next);
    if (next) cancelTimer = clock.after(limitMs, () => end(next.token));
  }

  function end(token = running?.token) {
    if (running && running.token === token) set(null);
  }

  return {
    follow(listener: typeof tell) {
      tell = listener;
      return () => {
        cancelTimer();
        tell = () => {};
      };
    },
    begin(classId: string, from: Frame, source: ClassHandoff['source']) {
      lastToken += 1;
      set({ token: lastToken, classId, source, from }, WAIT_MS);
    },
    arrive(token: number, to: Frame, target: ClassHandoff['source']) {
      if (running?.token === token && !running.to) set({ ...running, target, to }, FLIGHT_MS);
    },
    end,
  };
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  overlay: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});
