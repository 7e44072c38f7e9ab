/* What Android makes of a view's properties, other than a browser, and without an error. */
import { addFault } from './faults.mjs';

/** Only these heed `pointerEvents`. All others take every touch, whatever their style says. */
const HEEDS_POINTER_EVENTS =
  /^(RCTView|RCTScrollView|AndroidHorizontalScrollView|RNSVG|RNSScreenStackHeaderConfig|RNGestureHandlerButton)/;

/** A plain view exists on Android only if it has something to show or to do; else its children alone do. */
function isDrawn({ name, props }) {
  if (name !== 'RCTView') return true;
  const has = (property) => props[property] !== undefined && props[property] !== null;
  return (
    props.collapsable === false ||
    props.accessible === true ||
    props.focusable === true ||
    props.screenReaderFocusable === true ||
    props.removeClippedSubviews === true ||
    (has('pointerEvents') && ['none', 'box-only'].includes(props.pointerEvents)) ||
    (has('importantForAccessibility') && props.importantForAccessibility !== 'auto') ||
    (has('overflow') && props.overflow !== 'visible') ||
    (has('opacity') && props.opacity !== 1) ||
    Boolean(props.elevation) ||
    DRAWN_BY.some(has)
  );
}
const DRAWN_BY = [
  'nativeID',
  'testID',
  'transform',
  'zIndex',
  'backgroundColor',
  'boxShadow',
  'filter',
  'nativeBackgroundAndroid',
  'borderWidth',
  'borderTopWidth',
  'borderBottomWidth',
  'borderLeftWidth',
  'borderRightWidth',
];

/** The properties as the app wrote them; `props` has only what Android knows. */
const writtenProps = (view) => view.fiber.stateNode?.canonical?.currentProps ?? {};

const isLive = ({ props }) => ['polite', 'assertive'].includes(props.accessibilityLiveRegion);

const RULES = [
  {
    fault: 'takes touches whatever its pointerEvents say: give them to a plain View around it',
    broken: ({ name, props }) =>
      ['none', 'box-none'].includes(props.pointerEvents) && !HEEDS_POINTER_EVENTS.test(name),
  },
  {
    fault: 'is never announced, for only a View knows aria-live: use Announced',
    broken: (view) =>
      view.name !== 'RCTView' && ![undefined, 'off'].includes(writtenProps(view)['aria-live']),
  },
  {
    fault: 'is never announced, for Android leaves the view out: use Announced',
    broken: (view) => isLive(view) && !isDrawn(view),
  },
  {
    fault: 'is never announced, for a role alone announces nothing: use Announced',
    broken: (view, parents) =>
      (view.props.role === 'alert' || view.props.accessibilityRole === 'alert') &&
      ![view, ...parents].some(isLive),
  },
  {
    fault: 'loses its label, for Android leaves the view out: use Figure or NamedGroup',
    broken: (view) => Boolean(view.props.accessibilityLabel) && !isDrawn(view),
  },
];

/** The components that drew a view, innermost first. */
function placeOf(view) {
  const names = [];
  for (let fiber = view.fiber; fiber && names.length < 4; fiber = fiber.return) {
    const name = typeof fiber.type === 'function' && (fiber.type.displayName ?? fiber.type.name);
    if (name && !/^(View|Text|AnimatedComponent)/.test(name)) names.push(name);
  }
  return names.join(' in ');
}

export function checkViews(views, parents = []) {
  for (const view of views) {
    for (const { fault, broken } of RULES) {
      if (broken(view, parents)) addFault(`${view.name} of ${placeOf(view)} ${fault}.`);
    }
    checkViews(view.children, [view, ...parents]);
  }
}
