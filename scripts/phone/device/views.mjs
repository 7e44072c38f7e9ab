/* The views that React Native draws: a tree of names and properties without a layout. */
import { checkViews } from './androidRules.mjs';
import { silentModule } from './silentModule.mjs';
import { boxOf, SCREEN } from './sizes.mjs';

const { observer } = globalThis.host;

let roots = [];
let emit;

export const drawnViews = () => roots;

export function* everyView(views) {
  for (const view of views) {
    yield view;
    yield* everyView(view.children);
  }
}

/** What the phone tells the app about a view. */
export const sendEvent = (view, name, event = {}) => emit(view.fiber, name, event);

/** What views hear as soon as they are there. */
const FIRST_EVENTS = {
  RNCSafeAreaProvider: [
    'topInsetsChange',
    {
      insets: { top: 24, right: 0, bottom: 24, left: 0 },
      frame: { x: 0, y: 0, width: SCREEN.width, height: SCREEN.height },
    },
  ],
  RCTModalHostView: ['topShow', {}],
};
/** Those that haven't heard it yet. */
let newViews = [];

function greet(view) {
  const [name, event] = FIRST_EVENTS[view.name] ?? [];
  setTimeout(() => {
    if (view.props.onLayout) sendEvent(view, 'topLayout', { layout: boxOf(view) });
    // Menus and toasts wait for the widths of their texts.
    if (view.props.onTextLayout) sendEvent(view, 'topTextLayout', { lines: [boxOf(view)] });
    if (name) sendEvent(view, name, event);
  });
}

export const fabric = silentModule({
  createNode(tag, name, _root, props, fiber) {
    observer.madeView(fiber);
    const view = { tag, name, props: props ?? {}, fiber, children: [] };
    if (props?.onLayout || props?.onTextLayout || FIRST_EVENTS[name]) newViews.push(view);
    return view;
  },
  cloneNode: (view) => ({ ...view }),
  cloneNodeWithNewChildren: (view) => ({ ...view, children: [] }),
  cloneNodeWithNewProps: (view, props) => ({ ...view, props: { ...view.props, ...props } }),
  cloneNodeWithNewChildrenAndProps: (view, props) => ({
    ...view,
    props: { ...view.props, ...props },
    children: [],
  }),
  appendChild(parent, child) {
    parent.children.push(child);
    return parent;
  },
  createChildSet: () => [],
  appendChildToSet: (set, child) => void set.push(child),
  registerEventHandler(handler) {
    emit = handler;
  },
  completeRoot(_root, views) {
    roots = views;
    observer.drew();
    for (const view of newViews) greet(view);
    newViews = [];
    if (!observer.measures) checkViews(views);
  },
  unstable_DefaultEventPriority: 32,
  unstable_DiscreteEventPriority: 2,
  unstable_getCurrentEventPriority: () => 32,
});
