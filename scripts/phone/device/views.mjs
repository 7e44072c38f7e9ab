/* The views that React Native draws: a tree of names and properties without a layout. */
import { checkViews } from './androidRules.mjs';
import { silentModule } from './silentModule.mjs';
import { BOX, SCREEN } from './sizes.mjs';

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
const greeted = new Set();

function greet(view) {
  if (greeted.has(view.tag)) return;
  greeted.add(view.tag);
  const [name, event] = FIRST_EVENTS[view.name] ?? [];
  setTimeout(() => {
    if (view.props.onLayout) sendEvent(view, 'topLayout', { layout: BOX });
    if (name) sendEvent(view, name, event);
  });
}

export const fabric = silentModule({
  createNode: (tag, name, _root, props, fiber) => ({
    tag,
    name,
    props: props ?? {},
    fiber,
    children: [],
  }),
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
    for (const view of everyView(views)) greet(view);
    checkViews(views);
  },
  unstable_DefaultEventPriority: 32,
  unstable_DiscreteEventPriority: 2,
  unstable_getCurrentEventPriority: () => 32,
});
