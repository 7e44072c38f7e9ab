import { StyleSheet, Text, View } from 'react-native';
import type { WorkspaceMode } from '@/domain/people/signUp';
import { cardShadow } from '@/presentation/cardParts';
import { ChoiceSurface } from '@/presentation/choices/ChoiceSurface';
import type { IconName } from '@/presentation/Icon';
import { NamedGroup } from '@/presentation/NamedGroup';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { IconTile } from '@/screenkit/cards/IconTile';
import type { SignUpFlow } from './useSignUp';

type Workplace = { mode: WorkspaceMode; icon: IconName; title: string; body: string };

const WORKPLACES: Workplace[] = [
  {
    mode: 'personal',
    icon: 'person',
    title: 'Just me',
    body: 'A private personal workspace.\nYour classes and records stay yours.',
  },
  {
    mode: 'school',
    icon: 'school',
    title: 'Join my school',
    body: 'Ask to join with the code your school gave you.',
  },
];

/** Asks where the teacher works. A choice leads on by itself. */
export function WorkplaceStep({ flow }: { flow: SignUpFlow }) {
  const { text } = usePresentation();
  return (
    <NamedGroup label={text('Where do you teach?')} style={styles.cards}>
      {WORKPLACES.map(({ mode, ...card }) => (
        <WorkplaceCard
          key={mode}
          {...card}
          selected={flow.workplace === mode}
          disabled={flow.busy}
          onPress={() => flow.chooseWorkplace(mode)}
        />
      ))}
    </NamedGroup>
  );
}

type WorkplaceCardProps = Omit<Workplace, 'mode'> & {
  selected: boolean;
  disabled: boolean;
  onPress: () => void;
};

function WorkplaceCard({ icon, title, body, ...choice }: WorkplaceCardProps) {
  const { paint, text } = usePresentation();
  return (
    <ChoiceSurface
      {...choice}
      spokenLabel={`${text(title)}. ${text(body).replace('\n', ' ')}`}
      radius={radius.xl}
      style={cardShadow}
      faceStyle={styles.card}
    >
      <View style={styles.texts}>
        <Text style={paint(homeType.cardTitle)}>{text(title)}</Text>
        <Text style={paint(homeType.body)}>{text(body)}</Text>
      </View>
      <IconTile
        round
        large
        icon={icon}
        tone={{ text: color.textBrand, bg: color.surfaceHomeWash }}
      />
    </ChoiceSurface>
  );
}

const styles = StyleSheet.create({
  cards: { gap: space[4] },
  card: { flexDirection: 'row', alignItems: 'center', gap: space[4], padding: space[5] },
  texts: { flex: 1, gap: space[1] },
});
