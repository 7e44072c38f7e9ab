import { color, palette, tones } from '@/presentation/tokens/colours';
import { Tag } from '@/screenkit/cards/Tag';

/** How a class stands on a day. The label is in English. */
export type ClassDayStatus = { label: string; tone: keyof typeof TONES };

export const StatusChip = ({ status: { label, tone } }: { status: ClassDayStatus }) => (
  <Tag below label={label} tone={TONES[tone]} />
);

const TONES = {
  done: tones.success,
  due: tones.warning,
  idle: tones.quiet,
  live: { text: color.onPrimary, bg: color.primary },
  ahead: tones.info,
  setup: { text: color.textBrand, bg: palette.cyan[100] },
};
