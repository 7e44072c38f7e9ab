import { color, palette, tones } from '@/presentation/tokens/colours';
import { useRestrainedType } from '@/presentation/useRestrainedType';
import { TAG_TYPE, Tag } from '@/screenkit/cards/Tag';

/** How a class stands on a day. The label is in English. */
export type ClassDayStatus = { label: string; tone: keyof typeof TONES };

/** Grown any further, the longest Filipino status is cut. */
const MOST_GROWTH = 1.5;

export function StatusChip({ status: { label, tone } }: { status: ClassDayStatus }) {
  const size = useRestrainedType(TAG_TYPE, MOST_GROWTH);
  return <Tag below label={label} tone={TONES[tone]} size={size} />;
}

const TONES = {
  done: tones.success,
  due: tones.warning,
  idle: tones.quiet,
  live: { text: color.onPrimary, bg: color.primary },
  ahead: tones.info,
  setup: { text: color.textBrand, bg: palette.cyan[100] },
};
