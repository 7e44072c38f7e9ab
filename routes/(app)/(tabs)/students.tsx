import { Students } from '@/features/students/Students';

/** Stands between the tab and its address: a switch of tabs changes that, but draws nothing anew. */
export default function StudentsTab() {
  return <Students />;
}
