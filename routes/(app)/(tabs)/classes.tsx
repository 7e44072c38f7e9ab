import { Classes } from '@/features/classes/Classes';

/** Stands between the tab and its address: a switch of tabs changes that, but draws nothing anew. */
export default function ClassesTab() {
  return <Classes />;
}
