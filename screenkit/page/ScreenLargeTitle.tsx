import { use } from 'react';
import { LargeTitleBlock } from './LargeTitleBlock';
import { ListTitleContext } from './screenContexts';

/** The large title at the top of a page whose list scrolls: normally the list's header. */
export function ScreenLargeTitle() {
  const title = use(ListTitleContext);
  return title && <LargeTitleBlock {...title} />;
}
