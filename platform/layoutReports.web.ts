import { UIManager } from 'react-native';

/**
 * Browsers take the layout of the screens beneath the one in front away, which no phone does. Told
 * of it, they would all be drawn anew for a size of nothing, and once more on the way back.
 */
export function keepHiddenLayouts() {
  const { ResizeObserver } = globalThis;
  globalThis.ResizeObserver = class extends ResizeObserver {
    constructor(report: ResizeObserverCallback) {
      super((entries, observer) => {
        const shown = entries.filter(({ target }) => target.checkVisibility());
        if (shown.length > 0) report(shown, observer);
      });
    }
  };
}

type Measure = typeof UIManager.measure;

/**
 * For `onLayout`, React Native Web measures each view in a task of its own, and from the root of the
 * page. An opening page was kept waiting by dozens of them, and drawn again in between. Here the
 * views share a task, and each is measured within its parent.
 */
export function measureTogether() {
  const measureFromRoot = UIManager.measure;
  const waiting: { view: HTMLElement; tell: Parameters<Measure>[1] }[] = [];

  function tellAll() {
    for (const { view, tell } of waiting.splice(0)) {
      const parent = view.parentElement;
      if (!parent || view.offsetParent !== parent) {
        measureFromRoot(view as unknown as number, tell);
        continue;
      }
      const x = view.offsetLeft + parent.clientLeft - parent.scrollLeft;
      const y = view.offsetTop + parent.clientTop - parent.scrollTop;
      const { offsetWidth: width, offsetHeight: height } = view;
      const { left, top } = view.getBoundingClientRect();
      // After all are measured: what they are told may change the page.
      queueMicrotask(() => tell(x, y, width, height, left, top));
    }
  }

  UIManager.measure = (view, tell) => {
    if (waiting.length === 0) setTimeout(tellAll);
    waiting.push({ view: view as unknown as HTMLElement, tell });
  };
}
