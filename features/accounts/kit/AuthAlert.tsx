import { StyleSheet, Text } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Icon, type IconName } from '@/presentation/Icon';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

type AuthAlertProps = {
  /** An English text, translated when it is drawn. */
  text: string;
  icon?: IconName;
  /** Lets the screen reader finish first. */
  polite?: boolean;
};

/** Tells on the page itself what went wrong. */
export function AuthAlert({ text: message, icon = 'info', polite = false }: AuthAlertProps) {
  const { paint, text } = usePresentation();
  return (
    <Announced role="alert" urgent={!polite} style={paint(styles.box)}>
      <Icon name={icon} color={color.dangerText} />
      <Text style={paint(styles.text)}>{text(message)}</Text>
    </Announced>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    gap: space[2.5],
    paddingHorizontal: space[4],
    paddingVertical: space[3],
    borderRadius: radius.xl,
    backgroundColor: color.dangerBg,
  },
  text: { ...typeface('sansSemibold', 'sm', 'normal'), flex: 1, color: color.dangerText },
});
