import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { cardShadow } from '../cardParts';
import { Heading } from '../Heading';
import { color } from '../tokens/colours';
import { borderWidth, radius, space } from '../tokens/sizes';
import { typeface } from '../tokens/type';
import { usePresentation } from '../usePresentation';
import { rowStyles } from './settingsStyles';

type SettingsGroupProps = { label: string; description?: string };

/** The heading of a group of rows. */
export function SettingsGroup({ label, description }: SettingsGroupProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.group}>
      <Heading style={paint(styles.heading)}>{text(label)}</Heading>
      {description ? <Text style={paint(rowStyles.description)}>{text(description)}</Text> : null}
    </View>
  );
}

type SettingsRowsProps = Partial<SettingsGroupProps> & { children: ReactNode };

/** A card of rows with lines between them, below their heading when there is a label. */
export function SettingsRows({ label, description, children }: SettingsRowsProps) {
  const { paint } = usePresentation();
  const rows = Children.toArray(children).filter(isValidElement);
  return (
    <>
      {label && <SettingsGroup label={label} description={description} />}
      <View style={[styles.card, cardShadow]}>
        <View style={paint(styles.rows)}>
          {rows.map((row, index) => (
            <Fragment key={row.key}>
              {index > 0 && <View style={paint(styles.divider)} />}
              {row}
            </Fragment>
          ))}
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  group: { gap: space[1], paddingTop: space[4] },
  heading: { ...typeface('displaySemibold', 'md', 'display'), color: color.textPrimary },
  card: { borderRadius: radius.xl },
  rows: { overflow: 'hidden', borderRadius: radius.xl, backgroundColor: color.surfaceCard },
  divider: {
    height: borderWidth.default,
    marginHorizontal: space[4],
    backgroundColor: color.borderDefault,
  },
});
