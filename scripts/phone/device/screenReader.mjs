/* A teacher who uses the phone by its screen reader: what that can't find or press is out of reach. */
import { drawnViews, everyView, sendEvent } from './views.mjs';

const { aside } = globalThis.host.observer;

const isHidden = ({ props }) =>
  props.importantForAccessibility === 'no-hide-descendants' || props.display === 'none';

/** Of a stack of screens the phone shows the last, and those that this one lets through. */
function shownChildren({ name, children }) {
  if (name !== 'RNSScreenStack') return children.filter(({ props }) => props.activityState !== 0);
  const opaque = children.findLastIndex(
    ({ props }) => !/transparent/i.test(props.stackPresentation ?? ''),
  );
  return children.slice(Math.max(opaque, 0));
}

function reachable(views) {
  return views
    .filter((view) => !isHidden(view))
    .flatMap((view) => [view, ...reachable(shownChildren(view))]);
}

/** A dialog is a window of its own, and the reader stays in the one on top. */
function readableViews() {
  const views = reachable(drawnViews());
  const dialog = views.findLast(({ name }) => name === 'RCTModalHostView');
  return dialog ? reachable(dialog.children) : views;
}

const textOf = (view) =>
  [...everyView([view])]
    .map(({ name, props }) => (name === 'RCTRawText' ? props.text : ''))
    .join('');

/** What the reader says when it comes to a view. */
const nameOf = (view) =>
  view.props.accessibilityLabel ??
  reachable([view])
    .filter(({ name }) => name === 'RCTText')
    .map(textOf)
    .join(' ');

export const readTexts = () =>
  aside(() =>
    readableViews()
      .filter(({ name }) => name === 'RCTText')
      .map(textOf),
  );

/** Answers whether there was something of that name to press. */
export function press(isWanted) {
  const target = aside(() =>
    readableViews().findLast(
      (view) =>
        view.props.accessible &&
        view.props.focusable &&
        !view.props.accessibilityState?.disabled &&
        isWanted(nameOf(view)),
    ),
  );
  if (target) sendEvent(target, 'topClick');
  return Boolean(target);
}

let keystrokes = 0;

/** Answers whether there was a field of that name. */
export function type(isWanted, text) {
  const field = aside(() =>
    readableViews().findLast((view) => view.name === 'AndroidTextInput' && isWanted(nameOf(view))),
  );
  if (!field) return false;
  keystrokes += 1;
  sendEvent(field, 'topFocus', { target: field.tag });
  sendEvent(field, 'topChange', { text, eventCount: keystrokes, target: field.tag });
  sendEvent(field, 'topBlur', { target: field.tag });
  return true;
}
