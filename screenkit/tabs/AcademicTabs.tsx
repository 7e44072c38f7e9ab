import { SegmentedTabs, type SegmentedTabsProps, type TabOption } from './SegmentedTabs';

type AcademicTabsProps<Value extends string = string> = Omit<
  SegmentedTabsProps<Value>,
  'label' | 'transitionDuration'
> & { label?: string };

/** The views of a report. Only two tabs have room for their icons. */
export function AcademicTabs<Value extends string>({
  options,
  label = 'Report view',
  ...tabs
}: AcademicTabsProps<Value>) {
  const shown: readonly TabOption<Value>[] =
    options.length > 2 ? options.map((option) => ({ ...option, icon: undefined })) : options;
  return <SegmentedTabs {...tabs} options={shown} label={label} />;
}
