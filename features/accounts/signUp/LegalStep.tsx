import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/platform/buildSettings';
import { links } from '@/platform/links';
import { cardShadow, rowCard, rowTexts } from '@/presentation/cardParts';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { IconTile } from '@/screenkit/cards/IconTile';

const POINTS = [
  {
    title: 'Record only what the school needs.',
    body: 'Attendance, grades, and the contact details a parent/guardian gave you. Nothing further.',
  },
  {
    title: 'Keep a learner’s data inside the school.',
    body: 'Never forward it to anyone outside, and never to a service ELOM does not already use.',
  },
  {
    title: 'Honour a parent/guardian’s opt-out.',
    body: 'If they ask to stop receiving messages, ELOM stops sending them. That is the law, not a setting.',
  },
];

export function LegalStep() {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.step}>
      <LegalLink
        page="terms"
        title="Terms of Use"
        body="How ELOM may be used, and what you agree to as a teacher."
      />
      <LegalLink
        page="privacy"
        title="Privacy Policy"
        body="What ELOM stores about you and your students, and why."
      />
      <Text style={paint(homeType.quote)}>
        {text(
          'ELOM holds students’ academic records. Under the Philippine Data Privacy Act (RA 10173) you are accountable for them, which in practice means three things.',
        )}
      </Text>
      {POINTS.map(({ title, body }) => (
        <View key={title} style={styles.point}>
          <View style={paint(styles.bullet)} />
          <Text style={paint([homeType.body, rowTexts])}>
            <Text style={paint(styles.pointTitle)}>{text(title)}</Text> {text(body)}
          </Text>
        </View>
      ))}
    </View>
  );
}

type LegalLinkProps = { page: 'terms' | 'privacy'; title: string; body: string };

function LegalLink({ page, title, body }: LegalLinkProps) {
  const { paint, text, format } = usePresentation();
  return (
    <PressSurface
      role="link"
      aria-label={format('{0}. {1} Opens in your browser.', [text(title), text(body)])}
      // A phone without a browser leaves the teacher where they are.
      onPress={() => void links.open(`${buildSettings.siteUrl}/${page}`).catch(() => {})}
      radius={radius.xl}
      containerStyle={cardShadow}
      faceStyle={rowCard}
    >
      <IconTile round icon="legal" tone={{ text: color.textBrand, bg: color.surfaceHomeWash }} />
      <View style={rowTexts}>
        <Text style={paint(homeType.rowTitle)}>{text(title)}</Text>
        <Text style={paint(homeType.body)}>{text(body)}</Text>
      </View>
      <Icon name="forward" color={color.textSecondary} />
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  step: { gap: space[4] },
  point: { flexDirection: 'row', gap: space[3] },
  bullet: {
    width: space[1.5],
    height: space[1.5],
    marginTop: space[2],
    borderRadius: radius.pill,
    backgroundColor: color.primary,
  },
  pointTitle: { ...homeType.bodyStrong, color: color.textPrimary },
});
