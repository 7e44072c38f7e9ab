import { View } from 'react-native';
import { useAppAppearance } from '@/presentation/appearance';
import { SvgWordmarkTeacherDark, SvgWordmarkTeacherLight } from '@/screenkit/pictures/Wordmark';

const ASPECT = 2.5;

type BrandWordmarkProps = {
  width: number;
  /** What the screen reader says; none where a text beside it does. */
  label?: string;
};

/** The logo with its lettering, in the current scheme. */
export function BrandWordmark({ width, label }: BrandWordmarkProps) {
  const { scheme } = useAppAppearance();
  const Drawing = scheme === 'dark' ? SvgWordmarkTeacherDark : SvgWordmarkTeacherLight;
  return (
    <View
      accessible={label !== undefined}
      role={label ? 'img' : undefined}
      aria-label={label}
      aria-hidden={label === undefined}
    >
      <Drawing aria-hidden width={width} height={width / ASPECT} />
    </View>
  );
}
