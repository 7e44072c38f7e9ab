import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import { useFontScale } from '@/platform/fontScale';
import { useAppAppearance } from '@/presentation/appearance';
import { cardShadow, rowTexts } from '@/presentation/cardParts';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { attendance, color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { IconTile } from '@/screenkit/cards/IconTile';
import { FilterRail } from '@/screenkit/filters/FilterRail';
import { AttendanceRecordSheet } from './AttendanceRecordSheet';
import { type AttendanceDateLabels, attendanceDateLabels, daysRange } from './attendanceDateLabels';
import { RecordHeading } from './RecordHeading';
import type { StudentAttendanceRecord } from './studentDetail';

const MOST_DAYS = 15;

/** The last recorded days of a learner, the newest at the end. */
export function AttendanceTimeline({ records }: { records: readonly StudentAttendanceRecord[] }) {
  const { paint, text } = usePresentation();
  const { language } = useAppAppearance();
  const [openedId, setOpenedId] = useState<string | null>(null);
  const [activeId, setActiveId] = useState<string | null>(null);
  const opened = records.find(({ id }) => id === openedId) ?? null;
  if (openedId !== null && opened === null) setOpenedId(null);

  const days = records
    .slice(0, MOST_DAYS)
    .reverse()
    .map((record) => ({ record, labels: attendanceDateLabels(record.date, language) }));
  const chosen = days.findIndex(({ record }) => record.id === activeId);
  const activeIndex = chosen === -1 ? days.length - 1 : chosen;

  return (
    <View style={styles.block}>
      <View>
        <RecordHeading
          title="Recent attendance"
          detail={
            days.length > 0 && [days.length, text(days.length === 1 ? 'day' : 'days')].join(' ')
          }
        />
        <Text style={paint(homeType.meta)}>{daysRange(days.map(({ labels }) => labels))}</Text>
      </View>
      {days.length === 0 ? (
        <View style={styles.empty}>
          <IconTile icon="attendance" />
          <View style={rowTexts}>
            <Text style={paint(homeType.rowTitle)}>{text('No recorded days yet')}</Text>
            <Text style={paint(homeType.body)}>
              {text('Unrecorded days are not counted as absences.')}
            </Text>
          </View>
        </View>
      ) : (
        <>
          <FilterRail
            label="Recent recorded attendance days, oldest to newest"
            role="list"
            inset={space[5]}
            activeIndex={activeIndex}
            contentContainerStyle={styles.rail}
          >
            {days.map(({ record, labels }, index) => (
              <DayTile
                key={record.id}
                record={record}
                labels={labels}
                active={index === activeIndex}
                onPress={() => {
                  setActiveId(record.id);
                  setOpenedId(record.id);
                }}
              />
            ))}
          </FilterRail>
          <Text style={paint(homeType.quoteNote)}>
            {text('Swipe to explore · Tap a day to view its record')}
          </Text>
        </>
      )}
      <AttendanceRecordSheet record={opened} onDismiss={() => setOpenedId(null)} />
    </View>
  );
}

type DayTileProps = {
  record: StudentAttendanceRecord;
  labels: AttendanceDateLabels;
  active: boolean;
  onPress: () => void;
};

function DayTile({ record: { status }, labels, active, onPress }: DayTileProps) {
  const { paint, text, tint } = usePresentation();
  const minWidth = 80 * Math.max(1, useFontScale());
  const ink = active && styles.inverseText;
  return (
    <PressSurface
      role="button"
      aria-label={`${labels.full}, ${text(STATUS_LABEL[status])}`}
      accessibilityHint={text('Opens the saved attendance details')}
      aria-selected={active}
      tone={active ? 'light' : 'ink'}
      radius={radius.lg}
      onPress={onPress}
      containerStyle={cardShadow}
      faceStyle={[styles.tile, { minWidth }, active && styles.inverse]}
    >
      <Text style={paint([homeType.quoteNote, ink])}>{labels.shortWeekday}</Text>
      <Text style={paint([homeType.stat, ink])}>{labels.day}</Text>
      <Text style={paint([homeType.quoteNote, ink])}>{labels.month}</Text>
      <View style={styles.status}>
        <View
          style={[styles.dot, { backgroundColor: tint(attendance[status].fill, 'background') }]}
        />
        <Text style={paint([styles.statusText, { color: attendance[status].text }, ink])}>
          {text(STATUS_LABEL[status])}
        </Text>
      </View>
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  block: { gap: space[3] },
  empty: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  /** Room for the tiles' shadows. */
  rail: { paddingVertical: space[1] },
  tile: {
    alignItems: 'center',
    gap: space[0.5],
    paddingHorizontal: space[2],
    paddingVertical: space[3],
    backgroundColor: color.surfaceCard,
  },
  inverse: { backgroundColor: color.surfaceInverse },
  inverseText: { color: color.textInverse },
  status: { flexDirection: 'row', alignItems: 'center', gap: space[1], marginTop: space[1] },
  dot: { width: space[1.5], height: space[1.5], borderRadius: radius.pill },
  statusText: typeface('sansSemibold', 'xs', 'snug'),
});
