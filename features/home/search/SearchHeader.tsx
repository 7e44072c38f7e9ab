import { type RefObject, useEffect } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import Animated, { Easing, FadeIn, FadeOut, LinearTransition } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useOpenKeyboardHeight } from '@/platform/keyboard';
import { SearchField } from '@/presentation/fields/SearchField';
import { duration } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { BackButton } from '@/screenkit/headers/BackButton';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { FILLED, HeaderFillContext } from '@/screenkit/headers/HeaderFill';

type SearchHeaderProps = {
  field: RefObject<TextInput | null>;
  query: string;
  onQuery: (query: string) => void;
  /** The field has the focus: it takes the room of the back button. */
  searching: boolean;
  onSearching: (searching: boolean) => void;
  onSubmit: () => void;
  onClose: () => void;
  onBack: () => void;
};

const APPEAR = FadeIn.duration(duration.base);
const VANISH = FadeOut.duration(duration.fast);
// Browsers know Bézier curves alone.
const MAKE_ROOM = LinearTransition.duration(duration.base).easing(Easing.bezier(0.33, 1, 0.68, 1));

export function SearchHeader({
  field,
  query,
  onQuery,
  searching,
  onSearching,
  onSubmit,
  onClose,
  onBack,
}: SearchHeaderProps) {
  const { text } = usePresentation();
  const { top } = useSafeAreaInsets();
  const isKeyboardOpen = useOpenKeyboardHeight() > 0;

  // The phone's back key hides the keyboard and would leave the field in its mode.
  useEffect(() => {
    if (!isKeyboardOpen) field.current?.blur();
  }, [isKeyboardOpen, field]);

  return (
    <HeaderFillContext value={FILLED}>
      <View style={[styles.header, { paddingTop: top + space[1] }]}>
        {/* A title for browsers: phones pass over what is transparent. */}
        <Text role="heading" style={styles.title}>
          {text('Search')}
        </Text>
        {!searching && (
          <Animated.View entering={APPEAR} exiting={VANISH}>
            <BackButton label="Back From Search" onPress={onBack} />
          </Animated.View>
        )}
        <Animated.View layout={MAKE_ROOM} style={styles.field}>
          <SearchField
            ref={field}
            shape="pill"
            label="Search Your Workspace"
            placeholder={text('Search records…')}
            accessibilityHint={text(
              'Search students, classes, assessments, and at-risk flags saved in your active workspace.',
            )}
            autoComplete="off"
            value={query}
            clearable={!searching}
            onChangeText={onQuery}
            onFocus={() => onSearching(true)}
            onBlur={() => onSearching(false)}
            onSubmitEditing={onSubmit}
          />
        </Animated.View>
        {searching && (
          <Animated.View entering={APPEAR} exiting={VANISH}>
            <HeaderButton icon="close" label="Close Search" onPress={onClose} />
          </Animated.View>
        )}
      </View>
    </HeaderFillContext>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2],
    paddingHorizontal: space[5],
    paddingBottom: space[2],
  },
  title: { position: 'absolute', opacity: 0 },
  field: { flex: 1 },
});
