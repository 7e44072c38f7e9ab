/*
 * Fills the screen with a greeting, the workspace list and a footnote, and carries out the choice
 * at once. A press makes the workspace active, clears the pending request to choose and then goes
 * to Home. Unlike the sheet, this page has nothing to close first, so it passes no `onLeave` to
 * the list.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTeacherIdentity } from '@/backend/session/teacherIdentity';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, space } from '@/presentation/tokens/sizes';
import { fontSize, tracking, typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { goToTab } from '@/screenkit/page/goToTab';
import { WorkspaceList } from './WorkspaceList';
import { useWorkspaceSelectionStore } from './workspaceSelectionStore';

/** Asks which workspace to open: after signing in, and when the chosen one is lost. */
export function WorkspaceSelection() {
  const { paint, text } = usePresentation();
  const { top, bottom } = useSafeAreaInsets();

  // The insets pad the outer view rather than the scrolled content, so scrolling text stays clear
  // of the status bar and the home indicator.
  return (
    <View style={[paint(styles.page), { paddingTop: top, paddingBottom: bottom }]}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.column}>
        <View style={styles.heading}>
          <Greeting />
          <Text role="heading" style={paint(styles.title)}>
            {text('Choose a')} <Text style={paint(styles.accent)}>{text('workspace')}</Text>
          </Text>
          <Text style={paint(styles.intro)}>
            {text(
              'Your account opens your Personal Workspace and every school you belong to. You can switch any time from the Menu.',
            )}
          </Text>
        </View>
        <WorkspaceList
          chooseHint="Opens this workspace"
          onChoose={(id) => {
            // Set before the move to Home, so that Home opens with the new workspace. `getState`
            // is enough in a handler and does not subscribe the page to the store.
            useWorkspaceStore.getState().setActive(id);
            // Clears the request in memory and queues the deletion of its stored copy; if that
            // copy stayed, a later start would read it and ask again.
            useWorkspaceSelectionStore.getState().resolve();
            goToTab('/');
          }}
        />
        <Text style={paint([homeType.quoteNote, styles.footnote])}>
          {text('To create a School Workspace, use ELOM on the web.')}
        </Text>
      </ScrollView>
    </View>
  );
}

/**
 * Greets by first name, or with the plain words when the name is empty or is the word "Teacher".
 */
function Greeting() {
  const { paint, text, format } = usePresentation();
  // Trimming first matters, since a leading space would make the first part empty: "  Sam  Lee"
  // gives "Sam". An empty name gives an empty string, which the test below treats as no name.
  const [firstName] = useTeacherIdentity().name.trim().split(/\s+/);
  return (
    <Text style={paint(styles.intro)}>
      {firstName && firstName !== 'Teacher'
        ? format('Welcome back, {0}', [firstName])
        : text('Welcome back')}
    </Text>
  );
}

/**
 * `letterSpacing` is an absolute length in React Native, so the tracking is multiplied by the font
 * size. The growing column and the footnote's automatic top margin push the footnote to the bottom
 * when the content is short.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surfacePage },
  column: {
    flexGrow: 1,
    alignSelf: 'center',
    gap: space[6],
    width: '100%',
    maxWidth: layout.containerSm,
    paddingHorizontal: space[5],
    paddingVertical: space[8],
  },
  heading: { gap: space[2] },
  title: {
    ...typeface('displayBold', '3xl', 'display'),
    letterSpacing: fontSize['3xl'] * tracking.tight,
    color: color.textPrimary,
  },
  accent: { color: color.textBrand },
  intro: { ...typeface('sansRegular', 'base', 'normal'), color: color.textSecondary },
  footnote: { marginTop: 'auto', textAlign: 'center' },
});
