import type { ChoiceOption } from '@/presentation/sheet/ChoiceSheet';
import { classTitle } from '@/records/classes/classTitle';

type ListedClass = { id: string } & Parameters<typeof classTitle>[0];

/** The rows of a sheet in which a class is chosen. */
export const classOptions = (classes: readonly ListedClass[]): ChoiceOption[] =>
  classes.map((each) => ({
    value: each.id,
    label: classTitle(each),
    icon: 'classes',
    nativeLabel: true,
  }));
