import {
  Children,
  type Component,
  type ComponentType,
  cloneElement,
  createElement,
  isValidElement,
  type ReactElement,
  type ReactNode,
} from 'react';
import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import type * as Types from './stillSvg.types';

type Props = { children?: ReactNode; ref?: unknown };
type Drawer = { new (props: Props): Component<Props>; defaultProps?: Props };

/** What else a drawing can hold needs the view that the library lays around all of it. */
const STANDS_ALONE = new Set<unknown>([Circle, Ellipse, G, Path, Rect]);

/**
 * Gives the views that the library's components would make. They work it out anew for each icon and
 * face of a list, which takes longer than to make the views.
 */
export const stillSvg: Types.StillSvg = (drawing) => {
  const { fill, children } = drawing.props;
  const shapes = Children.toArray(children).filter(isValidElement<{ fill?: unknown }>);
  const content = shapes.map((shape) => cloneElement(shape, { fill: shape.props.fill ?? fill }));
  const view = drawn(drawing);
  if (!isValidElement<Props>(view)) throw new TypeError('An Svg draws a view.');
  const isPlain = shapes.every(({ type }) => STANDS_ALONE.has(type));
  return withContent({ ...view, key: keyFor(shapes) }, isPlain ? content : view.props.children);
};

/**
 * Android draws a picture anew when one of its shapes changes, but not when another takes its place or
 * joins them: a star would stay empty. By its key, a drawing of other shapes gets a view of its own.
 */
const keyFor = (shapes: ReactNode): string =>
  Children.toArray(shapes)
    .filter(isValidElement<Props>)
    .map(({ type, key, props }) => {
      const { displayName } = type as ComponentType;
      return `${displayName} ${key}(${keyFor(props.children)})`;
    })
    .join();

function viewsOf(node: ReactNode): ReactNode {
  if (Array.isArray(node)) return Children.map(node, viewsOf);
  if (!isValidElement<Props>(node)) return node;
  const view = drawn(node);
  return isValidElement<Props>(view) ? withContent(view, view.props.children) : view;
}

function withContent({ type, key, props }: ReactElement<Props>, content: ReactNode) {
  const { ref: _, children: __, ...own } = props;
  return createElement(type, { ...own, key }, viewsOf(content));
}

/** What a component of the library draws; a view stays what it is. */
function drawn({ type, props }: ReactElement): ReactNode {
  if (typeof type !== 'function' || !('render' in type.prototype))
    return createElement(type, props);
  const Shape = type as unknown as Drawer;
  return new Shape({ ...Shape.defaultProps, ...(props as Props) }).render();
}
