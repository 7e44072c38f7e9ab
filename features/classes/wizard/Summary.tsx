import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hairlineAbove, rowTexts } from '@/presentation/cardParts';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { unbroken } from '@/presentation/unbroken';
import { usePresentation } from '@/presentation/usePresentation';
import { CardSurface } from '@/screenkit/cards/CardSurface';
import { IconTile } from '@/screenkit/cards/IconTile';

/** A card of `SummaryRow`s. */
export function SummaryCard({ children }: { children: ReactNode }) {
  return <CardSurface>{children}</CardSurface>;
}

type SummaryRowProps = {
  icon: IconName;
  /** An English text to translate, as the detail. */
  label: string;
  /** Shown as it is, without a translation. */
  value: string;
  detail?: string;
  /** Makes the row a button that leads to where its value is changed. */
  onEdit?: () => void;
  first?: boolean;
};

/** One line of a review. */
export function SummaryRow({ label, value, detail, onEdit, first = false, icon }: SummaryRowProps) {
  const { paint, text, format } = usePresentation();
  const details = text(detail);
  const face = [styles.row, !first && hairlineAbove];
  const content = (
    <>
      <IconTile round icon={icon} />
      <View style={rowTexts}>
        <Text style={paint(homeType.meta)}>{text(label)}</Text>
        <Text style={paint(homeType.rowTitle)}>{value}</Text>
        {details ? (
          <Text style={paint([homeType.meta, styles.detail])}>
            {keepTogether(unbroken(details))}
          </Text>
        ) : null}
      </View>
    </>
  );
  if (!onEdit) return <View style={paint(face)}>{content}</View>;
  return (
    <PressSurface
      role="button"
      aria-label={format('{0}: {1}{2}. Edit', [text(label), value, details ? `, ${details}` : ''])}
      onPress={onEdit}
      faceStyle={face}
    >
      {content}
      <View style={styles.edit}>
        <Text style={paint(styles.editLabel)}>{text('Edit')}</Text>
        <Icon name="forward" size="sm" color={color.textLink} />
      </View>
    </PressSurface>
  );
}

/** No line begins with a dot, or with the number of a word; a year may. */
const keepTogether = (details: string) => details.replace(/ (?=·|\d{1,3}\b)/g, '\u00a0');

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space[3], padding: space[4] },
  detail: { fontVariant: ['tabular-nums'] },
  edit: { flexDirection: 'row', alignItems: 'center', gap: space[0.5] },
  editLabel: { ...homeType.link, color: color.textLink },
});
