import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { cardShadow, rowCard, rowTexts } from '@/presentation/cardParts';
import { Icon } from '@/presentation/Icon';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color, risk } from '@/presentation/tokens/colours';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import type { ClassRosterEntry } from '@/records/classes/classDetailModel';
import { displayLrn, useLrnVisibility } from '@/records/preferences/lrnVisibilityStore';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';

const FLAG_LABEL = { critical: 'Critical flag', warning: 'Warning flag' };

type RosterRowProps = { student: ClassRosterEntry; onOpen: (studentId: string) => void };

/** A learner of the class. `memo`: typing in the search draws the list anew at every letter. */
export const RosterRow = memo(function RosterRow({ student, onOpen }: RosterRowProps) {
  const { id, name, lrn, flag } = student;
  const { paint, tint, text, format } = usePresentation();
  // A gap in the card's colour, not a line.
  const gap = { borderColor: tint(color.surfaceCard, 'background') };
  const isHidden = useLrnVisibility((state) => state.hidden);
  const shownLrn = format('LRN {0}', [displayLrn(lrn, isHidden)]);
  const spoken = [
    name,
    isHidden ? text('LRN hidden') : shownLrn,
    flag && text(FLAG_LABEL[flag]),
    text('Open student'),
  ];
  return (
    <PressSurface
      role="button"
      aria-label={spoken.filter(Boolean).join('. ')}
      radius={radius.xl}
      pressDelay={ROW_PRESS_DELAY}
      onPress={() => onOpen(id)}
      containerStyle={cardShadow}
      faceStyle={styles.row}
    >
      <View>
        <TintedAvatar studentId={id} name={name} size={48} />
        {flag && <View style={[paint([styles.dot, dots[flag]]), gap]} />}
      </View>
      <View style={rowTexts}>
        <Text numberOfLines={2} style={paint(homeType.rowTitle)}>
          {name}
        </Text>
        <Text style={paint(homeType.meta)}>{shownLrn}</Text>
        {flag && (
          <View style={paint([styles.chip, chips[flag]])}>
            <Icon name="at-risk" size="xs" color={risk[flag].text} />
            <Text style={[styles.chipText, { color: tint(risk[flag].text) }]}>
              {text(FLAG_LABEL[flag])}
            </Text>
          </View>
        )}
      </View>
      <Icon name="forward" size="sm" color={color.textTertiary} />
    </PressSurface>
  );
});

const dots = StyleSheet.create({
  critical: { backgroundColor: risk.critical.fill },
  warning: { backgroundColor: risk.warning.fill },
});

const chips = StyleSheet.create({
  critical: { backgroundColor: risk.critical.bg },
  warning: { backgroundColor: risk.warning.bg },
});

const styles = StyleSheet.create({
  row: { ...rowCard, padding: space[3] },
  dot: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: space[3],
    height: space[3],
    borderWidth: borderWidth.focus,
    borderRadius: radius.pill,
  },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: space[1],
    marginTop: space[1],
    paddingHorizontal: space[2],
    paddingVertical: space[0.5],
    borderRadius: radius.pill,
  },
  chipText: typeface('sansSemibold', 'xs', 'snug'),
});
