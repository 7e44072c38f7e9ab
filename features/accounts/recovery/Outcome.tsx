import { ScrollView, StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Announced } from '@/presentation/Announced';
import { Button, type ButtonVariant } from '@/presentation/Button';
import type { IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { SettledPage, SettledView } from '@/screenkit/page/SettledPage';
import { AUTH_INSET } from '../kit/authInset';
import { OutcomeBadge } from './OutcomeBadge';

type OutcomeProps = {
  icon: IconName;
  tone?: 'brand' | 'danger';
  /** An English text to translate, as the body. */
  title: string;
  body: string;
  button?: { label: string; variant: ButtonVariant; onPress: () => void };
};

/** Fills the screen with how something ended, or with what goes on. */
export function Outcome({ icon, tone = 'brand', title, body, button }: OutcomeProps) {
  const { paint, text } = usePresentation();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <SettledPage shown={title}>
      <ScrollView
        style={paint(styles.page)}
        contentContainerStyle={[
          styles.content,
          { paddingTop: top + space[6], paddingBottom: bottom + space[6] },
        ]}
      >
        <OutcomeBadge icon={icon} isDanger={tone === 'danger'} />
        <Announced style={styles.texts}>
          <Text role="heading" style={paint(styles.title)}>
            {text(title)}
          </Text>
          <Text style={paint([homeType.detail, styles.body])}>{text(body)}</Text>
        </Announced>
        {button && (
          <SettledView style={styles.button}>
            <Button {...button} />
          </SettledView>
        )}
      </ScrollView>
    </SettledPage>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surfacePage },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space[6],
    paddingHorizontal: AUTH_INSET,
  },
  texts: { gap: space[2] },
  title: {
    ...typeface('displayBold', 'xl', 'display'),
    textAlign: 'center',
    color: color.textPrimary,
  },
  body: { textAlign: 'center', color: color.textSecondary },
  button: { alignSelf: 'stretch' },
});
