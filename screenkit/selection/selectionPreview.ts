/** What the pill shows now, and the choice that it returns to. */
export type SelectionUpdate = {
  key: string | null;
  value: string | null;
  /** Whether a scrolling rail moves to the choice. A preview never moves it. */
  center: boolean;
};

export type PreviewHandlers = Record<
  'onPressIn' | 'onPressOut' | 'onHoverIn' | 'onHoverOut',
  () => void
>;

export type SelectionPreview = ReturnType<typeof createSelectionPreview>;

/**
 * Decides which option of a group the pill shows: the one that a drag passes over, else the one
 * being pressed, else the one under the mouse, else the chosen one.
 */
export function createSelectionPreview(
  initialValue: string | null,
  publish: (update: SelectionUpdate) => void,
  /** Runs a step once every handler of the current input event has run. */
  defer: (step: () => void) => void = queueMicrotask,
) {
  let value = initialValue;
  let hovered: string | null = null;
  let pressed: string | null = null;
  let dragged: string | null = null;
  let allowed: ReadonlySet<string> | null = null;
  let version = 0;
  let active = true;
  const handlerSets = new Map<string, PreviewHandlers>();

  const ifAllowed = (key: string | null) =>
    key !== null && (allowed === null || allowed.has(key)) ? key : null;

  function tell(center: boolean) {
    if (!active) return;
    const shown = dragged ?? pressed ?? hovered ?? value;
    publish({ key: ifAllowed(shown), value: ifAllowed(value), center });
  }

  function changed(center = false) {
    version += 1;
    tell(center);
  }

  const makeHandlers = (key: string): PreviewHandlers => ({
    onPressIn() {
      if (!active || !ifAllowed(key)) return;
      pressed = key;
      changed();
    },
    onPressOut() {
      if (pressed !== key) return;
      pressed = null;
      version += 1;
      const released = version;
      // The press itself comes next. When it chooses this option, the pill must not turn back first.
      defer(() => {
        if (version === released) tell(false);
      });
    },
    onHoverIn() {
      if (!active || !ifAllowed(key)) return;
      hovered = key;
      changed();
    },
    onHoverOut() {
      if (hovered !== key) return;
      hovered = null;
      changed();
    },
  });

  return {
    /** Follows the owner's value. */
    sync(next: string | null) {
      value = next;
      changed(true);
    },
    /** Chooses an option before its owner has answered. */
    select(key: string) {
      if (!active || !ifAllowed(key)) return;
      value = key;
      pressed = null;
      dragged = null;
      changed(true);
    },
    previewDrag(key: string | null) {
      if (!active) return;
      dragged = ifAllowed(key);
      changed();
    },
    clearPreview() {
      pressed = null;
      hovered = null;
      dragged = null;
      changed();
    },
    /** Tells that the options have moved. */
    refresh: () => tell(true),
    /** Keeps previews to these options: the others are no longer shown. */
    reconcile(keys: readonly string[]) {
      allowed = new Set(keys);
      hovered = ifAllowed(hovered);
      pressed = ifAllowed(pressed);
      dragged = ifAllowed(dragged);
      changed();
    },
    /** The handlers for the press target of an option; the same ones each time. */
    handlers(key: string): PreviewHandlers {
      const known = handlerSets.get(key) ?? makeHandlers(key);
      handlerSets.set(key, known);
      return known;
    },
    resume() {
      active = true;
      tell(true);
    },
    dispose() {
      active = false;
      pressed = null;
      hovered = null;
      dragged = null;
      version += 1;
      handlerSets.clear();
    },
  };
}
