/*
 * Draws the pressable rows of the archive, one kind for an archived class and one for a learner's
 * past enrolment. The two exported rows only choose what leads the row, which name it shows and
 * which parts make up the place line. They hand these to the shared ArchiveRow, which does the
 * layout, the pressing and the spoken label. Nothing is read or stored here: the entries come in
 * ready to show, and a press goes straight to the caller's onPress.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { cardShadow, rowCard, rowTexts } from '@/presentation/cardParts';
import { Icon } from '@/presentation/Icon';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { unbroken } from '@/presentation/unbroken';
import { usePresentation } from '@/presentation/usePresentation';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { IconTile } from '@/screenkit/cards/IconTile';
import type { ArchivedClassEntry, PastEnrollmentEntry } from './readArchive';

type RowProps<Entry> = { entry: Entry; onPress: () => void };

/**
 * Empty parts drop out, so no separator is left hanging: 'Rose' and '' give 'Rose', not 'Rose · '.
 * With all parts empty the result is '', which ArchiveRow takes as having no place.
 */
const joined = (...parts: string[]) => parts.filter(Boolean).join(' · ');

export function ArchivedClassRow({ entry, onPress }: RowProps<ArchivedClassEntry>) {
  return (
    <ArchiveRow
      leading={<IconTile round icon="archived" />}
      name={entry.name}
      place={joined(entry.section, entry.year)}
      onPress={onPress}
    />
  );
}

export function PastEnrollmentRow({ entry, onPress }: RowProps<PastEnrollmentEntry>) {
  const { paint, text } = usePresentation();
  return (
    <ArchiveRow
      leading={
        <TintedAvatar studentId={entry.studentId} name={entry.avatarName} size={space[10]} />
      }
      name={entry.name}
      place={joined(entry.subject, entry.section, entry.year)}
      onPress={onPress}
    >
      <Text style={paint(homeType.meta)}>
        {text(entry.classArchived ? 'Archived class' : 'Previous enrollment')}
      </Text>
    </ArchiveRow>
  );
}

type ArchiveRowProps = {
  leading: ReactNode;
  name: string;
  place: string;
  onPress: () => void;
  children?: ReactNode;
};

/**
 * An empty place leaves out both its line and its part of the spoken label, which is then the name
 * alone, without a trailing comma. The children stand below the place, in the same column of
 * texts.
 */
function ArchiveRow({ leading, name, place, onPress, children }: ArchiveRowProps) {
  const { paint } = usePresentation();
  return (
    <PressSurface
      role="button"
      aria-label={place ? `${name}, ${place}` : name}
      onPress={onPress}
      pressDelay={ROW_PRESS_DELAY}
      radius={radius.lg}
      containerStyle={cardShadow}
      faceStyle={rowCard}
    >
      {leading}
      <View style={rowTexts}>
        <Text style={paint(homeType.rowTitle)}>{name}</Text>
        {place !== '' && <Text style={paint(homeType.meta)}>{unbroken(place)}</Text>}
        {children}
      </View>
      <Icon name="forward" size="sm" color={color.textTertiary} />
    </PressSurface>
  );
}
