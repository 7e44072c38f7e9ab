import { View, type ViewProps } from 'react-native';

type AnnouncedProps = Omit<ViewProps, 'aria-live' | 'collapsable'> & {
  /** Interrupts what is being read: for failures. */
  urgent?: boolean;
};

/** A screen reader reads the texts in it aloud as soon as they appear or change. */
export function Announced({ urgent = false, ...view }: AnnouncedProps) {
  return (
    <View
      role={urgent ? 'alert' : undefined}
      {...view}
      aria-live={urgent ? 'assertive' : 'polite'}
      // Android leaves out views that only lay out, and nothing would speak.
      collapsable={false}
    />
  );
}
