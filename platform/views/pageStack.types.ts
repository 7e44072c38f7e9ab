import type { ComponentType, ReactElement, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

type PageOptions = {
  animation?: 'none' | 'fade' | 'slide_from_right';
  animationTypeForReplace?: 'push' | 'pop';
};

type PageStackProps = {
  screenOptions: PageOptions & { headerShown: boolean; contentStyle: StyleProp<ViewStyle> };
  /** What surrounds all pages. */
  layout?: (props: { children: ReactNode }) => ReactElement;
  /** What surrounds each page. */
  screenLayout?: (props: { route: { name: string }; children: ReactElement }) => ReactElement;
  children: ReactNode;
};

/** Pages that lie one above the other, of which the topmost shows. */
export type PageStack = ComponentType<PageStackProps> & {
  Screen: ComponentType<{ name: string; options?: PageOptions }>;
  /** Pages that exist only while `guard` holds. */
  Protected: ComponentType<{ guard: boolean; children?: ReactNode }>;
};
