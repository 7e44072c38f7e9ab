import { StyleSheet, Text } from 'react-native';
import { buildSettings } from '@/platform/buildSettings';
import { PageLink } from '@/platform/views/pageLink';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { LARGEST_TYPE_SIZE } from './largestTypeSize';

export function LegalLine() {
  const { paint, text } = usePresentation();
  const link = paint(homeType.link);
  return (
    <Text maxFontSizeMultiplier={LARGEST_TYPE_SIZE} style={paint(styles.line)}>
      {text("By continuing, you agree to ELOM's")}{' '}
      <PageLink url={`${buildSettings.siteUrl}/terms`} style={link}>
        {text('Terms of Service')}
      </PageLink>{' '}
      {text('and')}{' '}
      <PageLink url={`${buildSettings.siteUrl}/privacy`} style={link}>
        {text('Privacy Policy')}
      </PageLink>
      .
    </Text>
  );
}

const styles = StyleSheet.create({
  line: {
    ...typeface('sansRegular', 'sm', 'normal'),
    marginTop: space[4],
    textAlign: 'center',
    color: color.textSecondary,
  },
});
