import { Home } from '@/features/home/Home';

/** Stands between the tab and its address: a switch of tabs changes that, but draws nothing anew. */
export default function HomeTab() {
  return <Home />;
}
