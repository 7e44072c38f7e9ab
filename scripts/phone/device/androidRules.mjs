/* What Android makes of a view's properties, other than a browser, and without an error. */
import { addFault } from './faults.mjs';

/** Only these heed `pointerEvents`. All others take every touch, whatever their style says. */
const HEEDS_POINTER_EVENTS = /^(RCTView|RNSVG|RNSScreenStackHeaderConfig|RNGestureHandlerButton)/;

const hasAny = ({ props }, properties) =>
  properties.some((property) => props[property] !== undefined && props[property] !== null);

/** On Android a plain view holds its content only while it has something to do for all of it. */
function holdsContent(view) {
  const { name, props } = view;
  return (
    name !== 'RCTView' ||
    props.collapsable === false ||
    props.accessible === true ||
    props.removeClippedSubviews === true ||
    props.display === 'none' ||
    ['none', 'box-only'].includes(props.pointerEvents) ||
    (props.importantForAccessibility ?? 'auto') !== 'auto' ||
    (props.overflow ?? 'visible') !== 'visible' ||
    (props.opacity ?? 1) !== 1 ||
    Boolean(props.elevation) ||
    hasAny(view, ['nativeID', 'transform', 'zIndex', 'filter']) ||
    Object.keys(props).some((name) => TOUCH_EVENT.test(name) && props[name])
  );
}
const TOUCH_EVENT = /^on(Pointer|Touch|Click|Responder|(Move|Start)ShouldSetResponder)/;

/** Without that, or something to show, it doesn't exist there: its children alone do. */
const isDrawn = (view) =>
  holdsContent(view) ||
  view.props.focusable === true ||
  view.props.screenReaderFocusable === true ||
  isVisible(view.props.backgroundColor) ||
  hasAny(view, SHOWN);
/** Colours come as numbers, with the opacity in the highest eight bits. */
const isVisible = (color) => Boolean(color) && (typeof color !== 'number' || color >>> 24 > 0);
const SHOWN = [
  'testID',
  'boxShadow',
  'nativeBackgroundAndroid',
  'nativeForegroundAndroid',
  'borderWidth',
  'borderTopWidth',
  'borderBottomWidth',
  'borderLeftWidth',
  'borderRightWidth',
];

/** By their tags, whether the views held their content when they were last drawn. */
const heldContent = new Map();

function beginsOrEndsToHold(view) {
  const before = heldContent.get(view.tag);
  heldContent.set(view.tag, holdsContent(view));
  return before !== undefined && before !== heldContent.get(view.tag);
}

/** The content of a button or a chip is moved in no time. */
const FEW_VIEWS = 5;
const countViews = ({ children }) => children.reduce((sum, child) => sum + countViews(child), 1);

/** A field that moves to another view loses the cursor. */
const holdsField = ({ name, children }) => name === 'AndroidTextInput' || children.some(holdsField);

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
  {
    fault: 'is larger than in a browser, for it grows from its least size on: let it begin there',
    broken: ({ props }, [around]) => {
      const least = /^row/.test(around?.props.flexDirection) ? props.minWidth : props.minHeight;
      return (
        (props.flex > 0 || props.flexGrow > 0) && least > (props.flex > 0 ? 0 : props.flexBasis)
      );
    },
  },
  {
    fault: 'never wraps: what alone grows in it must not shrink too, but have a maxWidth of 100%',
    broken: ({ props, children }) => {
      const [first, ...others] = children.filter(
        ({ props: { flex, flexGrow, flexShrink } }) => flex > 0 || flexGrow > 0 || flexShrink > 0,
      );
      const isAlone = first && others.length === 0 && children.length > 1;
      const { flexGrow, flexShrink } = first?.props ?? {};
      return props.flexWrap === 'wrap' && isAlone && flexGrow > 0 && flexShrink > 0;
    },
  },
  {
    fault: 'has all in it taken apart and put together again: give it collapsable={false}',
    broken: (view) =>
      beginsOrEndsToHold(view) && (countViews(view) > FEW_VIEWS || holdsField(view)),
  },
  {
    fault: 'selects what was typed when the page moves: use SelectingInput',
    broken: (view) => view.props.selectTextOnFocus && !placeOf(view).includes('SelectingInput'),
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
