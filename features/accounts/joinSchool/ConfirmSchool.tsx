import { StyleSheet, Text, View } from 'react-native';
import { organisationInitials } from '@/domain/people/initials';
import { Button } from '@/presentation/Button';
import { Field } from '@/presentation/fields/Field';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { LONGEST_MESSAGE } from './useJoinSchool';

type ConfirmSchoolProps = {
  schoolName: string;
  isMember: boolean;
  message: string;
  onMessage: (message: string) => void;
  busy: boolean;
  onOtherCode: () => void;
};

/** The school that a code belongs to, and what the teacher wants to tell it. */
export function ConfirmSchool({
  schoolName,
  isMember,
  message,
  onMessage,
  busy,
  onOtherCode,
}: ConfirmSchoolProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={paint(styles.panel)}>
      <View style={styles.school}>
        <View aria-hidden style={paint(styles.badge)}>
          <Text maxFontSizeMultiplier={1.2} style={paint(styles.initials)}>
            {organisationInitials(schoolName)}
          </Text>
        </View>
        <View style={styles.texts}>
          <Text style={paint(homeType.rowTitle)}>{schoolName}</Text>
          <Text style={paint(homeType.body)}>
            {text(
              isMember
                ? 'You are already a member of this school.'
                : 'Is this the school you meant to join?',
            )}
          </Text>
        </View>
        <Icon name="check" color={color.textBrand} />
      </View>
      <Field
        label="Message to Administrator"
        optional
        placeholder={text('Say who invited you')}
        value={message}
        onChangeText={onMessage}
        editable={!busy}
        maxLength={LONGEST_MESSAGE}
        autoCapitalize="sentences"
        returnKeyType="done"
      />
      <Button
        label="Use a Different Code"
        // A secondary one has the colour of the panel.
        variant="neutral"
        disabled={busy}
        onPress={onOtherCode}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    marginTop: space[5],
    gap: space[4],
    padding: space[4],
    borderRadius: radius.xl,
    backgroundColor: color.primarySubtle,
  },
  school: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: layout.touchTarget,
    height: layout.touchTarget,
    borderRadius: radius.pill,
    backgroundColor: color.surfaceCard,
  },
  initials: { ...typeface('displayBold', 'sm', 'display'), color: color.textBrand },
  texts: { flex: 1, gap: space[0.5] },
});
