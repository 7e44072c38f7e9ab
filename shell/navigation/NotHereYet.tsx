import { StyleSheet, Text } from 'react-native';
import { color } from '@/presentation/tokens/colours';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useIsTabScreen } from '@/screenkit/page/screenContexts';
import { useBackOr } from '@/screenkit/page/useBackOr';

/** Stands at an address until the feature that it belongs to arrives. */
export function NotHereYet({ title }: { title: string }) {
  const { paint, text } = usePresentation();
  const back = useBackOr();
  const isTabScreen = useIsTabScreen();
  return (
    <Screen
      header={
        <ScreenHeader
          title={text(title)}
          onBack={back}
          leftAction={isTabScreen ? null : undefined}
        />
      }
    >
      <Text style={paint(styles.sentence)}>This screen is not here yet.</Text>
    </Screen>
  );
}

const styles = StyleSheet.create({
  sentence: { ...typeface('sansRegular', 'base', 'normal'), color: color.textSecondary },
});
