import { UIManager } from 'react-native';

/**
 * For `onLayout`, React Native Web measures each view in a task of its own, and from the root of the
 * page. An opening page was kept waiting by dozens of them, and drawn again in between. Here a view
 * is measured within its parent and told at once, as on a phone, so that React draws for all of them
 * together.
 */
export function measureAtOnce() {
  const measureFromRoot = UIManager.measure;

  UIManager.measure = (view, tell) => {
    const element = view as unknown as HTMLElement;
    const parent = element.parentElement;
    if (!parent || element.offsetParent !== parent) {
      measureFromRoot(view, tell);
      return;
    }
    const x = element.offsetLeft + parent.clientLeft - parent.scrollLeft;
    const y = element.offsetTop + parent.clientTop - parent.scrollTop;
    const { offsetWidth: width, offsetHeight: height } = element;
    const { left, top } = element.getBoundingClientRect();
    // After the others that are measured now: what a view is told may change the page.
    queueMicrotask(() => tell(x, y, width, height, left, top));
  };
}
