import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { CardSurface } from '@/screenkit/cards/CardSurface';
import { IconTile } from '@/screenkit/cards/IconTile';

type FactRowProps = {
  icon: IconName;
  /** An English text, translated when it is drawn. */
  label: string;
  /** Shown as it is, without a translation. */
  value: string;
  /** Stands at the end of the row. */
  children?: ReactNode;
};

/** A card that states one thing that is settled already. */
export function FactRow({ icon, label, value, children }: FactRowProps) {
  const { paint, text } = usePresentation();
  return (
    <CardSurface>
      <View style={styles.row}>
        <IconTile round icon={icon} />
        <View style={styles.texts}>
          <Text style={paint(homeType.meta)}>{text(label)}</Text>
          <Text style={paint(homeType.rowTitle)}>{value}</Text>
        </View>
        {children}
      </View>
    </CardSurface>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space[3], padding: space[4] },
  texts: { flex: 1, gap: space[0.5] },
});
