import { HONORIFICS } from '@/domain/people/honorifics';
import { Dropdown, type DropdownProps } from '@/presentation/dropdown/Dropdown';
import { usePresentation } from '@/presentation/usePresentation';

const OPTIONS = HONORIFICS.map((honorific) => ({ value: honorific, label: honorific }));

/** Asks the teacher for the title in front of their name. */
export function HonorificField(
  field: Pick<DropdownProps, 'value' | 'onChange' | 'hint' | 'error' | 'disabled'>,
) {
  const { text } = usePresentation();
  return (
    <Dropdown
      {...field}
      label="Title"
      title="How should ELOM address you?"
      placeholder={text('Select your title')}
      options={OPTIONS}
    />
  );
}
