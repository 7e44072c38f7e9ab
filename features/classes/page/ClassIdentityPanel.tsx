import { type ReactNode, useRef } from 'react';
import { type LayoutRectangle, StyleSheet, Text, View } from 'react-native';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import { formatTimeRange } from '@/domain/schedule/scheduleTexts';
import type { Weekday } from '@/domain/schedule/weekdays';
import { useFontScale } from '@/platform/fontScale';
import { Heading } from '@/presentation/Heading';
import { Icon, type IconName } from '@/presentation/Icon';
import { shortMeetingDays } from '@/presentation/meetings/meetingDays';
import { SubjectSurface } from '@/presentation/subjects/SubjectSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';

export type ClassIdentityPanelProps = {
  group: SubjectGroupId;
  subjectName: string;
  sectionLabel: string;
  startTime: string | null;
  endTime: string | null;
  meetingDays: readonly Weekday[];
  room: string | null;
  badge: ReactNode;
  /** An English text to translate, such as the time until the class starts. */
  timeContext?: string | null;
  /** The screen's header says the names already. */
  identityInHeader?: boolean;
  /** Told how far below the panel's top edge the subject name ends. */
  onNameBottom?: (bottom: number) => void;
};

/** Who a class is and when it meets, in the colours of its subject. */
export function ClassIdentityPanel({
  group,
  subjectName,
  sectionLabel,
  startTime,
  endTime,
  meetingDays,
  room,
  badge,
  timeContext,
  identityInHeader = false,
  onNameBottom,
}: ClassIdentityPanelProps) {
  const { paint, text } = usePresentation();
  const fontScale = useFontScale();
  const artSize = useIsLargeType() ? 64 : 96;
  const identity = useRef<LayoutRectangle | null>(null);
  const name = useRef<LayoutRectangle | null>(null);

  function reportName() {
    if (identity.current && name.current) {
      onNameBottom?.(identity.current.y + name.current.y + name.current.height);
    }
  }

  return (
    <SubjectSurface group={group} artSize={artSize} radius={radius.lg} style={styles.panel}>
      <View style={[styles.heading, { minHeight: Math.round(14 * 1.5 * fontScale) + space[2] }]}>
        <View style={styles.badge}>{badge}</View>
        {timeContext && (
          <Text numberOfLines={1} style={paint([homeType.meta, styles.context])}>
            {text(timeContext)}
          </Text>
        )}
      </View>
      <View
        aria-hidden={identityInHeader}
        onLayout={({ nativeEvent }) => {
          identity.current = nativeEvent.layout;
          reportName();
        }}
      >
        <Heading
          // On a card, the name heads one part of a page; on the class page, it is the title.
          aria-level={onNameBottom ? 1 : 2}
          style={paint(homeType.section)}
          onLayout={({ nativeEvent }) => {
            name.current = nativeEvent.layout;
            reportName();
          }}
        >
          {subjectName}
        </Heading>
        <Text style={paint(homeType.body)}>{sectionLabel}</Text>
      </View>
      <View style={[styles.facts, { minHeight: artSize, marginRight: artSize }]}>
        <Fact icon="clock">
          {startTime && endTime ? formatTimeRange(startTime, endTime) : 'Time not set'}
        </Fact>
        <Fact icon="date">{shortMeetingDays(meetingDays)}</Fact>
        <Fact icon="room" isRecord>
          {room?.trim()}
        </Fact>
      </View>
    </SubjectSurface>
  );
}

type FactProps = { icon: IconName; children: string | undefined; isRecord?: boolean };

function Fact({ icon, children, isRecord = false }: FactProps) {
  const { paint, text } = usePresentation();
  if (!children) return null;
  return (
    <View style={styles.fact}>
      <Icon name={icon} size="sm" color={color.textSecondary} />
      <Text style={paint([homeType.meta, styles.factText])}>
        {isRecord ? children : text(children)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: space[2], padding: space[4] },
  // In large type the context stands on a line of its own.
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space[3],
    rowGap: space[1],
  },
  badge: { flexShrink: 1 },
  context: { flexGrow: 1, flexShrink: 1, textAlign: 'right' },
  facts: { justifyContent: 'center', gap: space[1.5] },
  fact: { flexDirection: 'row', alignItems: 'center', gap: space[1.5] },
  factText: { flexShrink: 1, fontVariant: ['tabular-nums'] },
});
