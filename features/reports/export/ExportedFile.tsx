import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { ExportedReport } from './exportReport';

const KINDS = { pdf: 'PDF Report', csv: 'CSV Spreadsheet' } as const;

/** The saved file: what it is, where it went and what it is about. */
export function ExportedFile({ exported, period }: { exported: ExportedReport; period: string }) {
  const { paint, text, format: fill } = usePresentation();
  const { format, filename, folderName, size, document } = exported;
  const kilobytes = Math.max(1, Math.ceil(size / 1024));
  const year = document.schoolYearLabel && fill('S.Y. {0}', [document.schoolYearLabel]);
  return (
    <>
      <View style={styles.file}>
        <View style={paint(styles.picture)}>
          <Icon name={format} size="xl" color={color.textBrand} />
          <View style={paint(styles.badge)}>
            <Icon name="check" size="sm" color={color.successText} />
          </View>
        </View>
        <Announced accessible aria-label={`${text('Report Exported')}. ${text(KINDS[format])}`}>
          <Text style={paint([homeType.rowTitle, styles.centred])}>{text(KINDS[format])}</Text>
        </Announced>
        <Text selectable style={paint([homeType.meta, styles.centred])}>
          {filename}
        </Text>
        <Text style={paint(homeType.meta)}>
          {`${format.toUpperCase()} · ${fill('{0} KB', [kilobytes])}`}
        </Text>
      </View>
      <View style={paint(styles.place)}>
        <Text style={paint(homeType.meta)}>{text('Saved To')}</Text>
        <Text style={paint(homeType.rowTitle)}>{folderName}</Text>
        <Text style={paint(homeType.meta)}>{document.scopeLabel}</Text>
        <Text style={paint(homeType.meta)}>{[year, period].filter(Boolean).join(' · ')}</Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  file: { alignItems: 'center', gap: space[1] },
  picture: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[16],
    height: space[16],
    marginBottom: space[2],
    borderRadius: radius.xl,
    backgroundColor: color.primarySubtle,
  },
  badge: {
    position: 'absolute',
    right: -space[1],
    bottom: -space[1],
    padding: space[1],
    borderRadius: radius.pill,
    backgroundColor: color.successBg,
  },
  centred: { textAlign: 'center' },
  place: {
    gap: space[1],
    padding: space[4],
    borderRadius: radius.lg,
    backgroundColor: color.surfaceSunken,
  },
});
