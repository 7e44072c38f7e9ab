import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { descriptionType, headingType, messageType } from './ActionFitProbe';
import type { ActionState } from './toastStore';

const HINT =
  'Swipe left or right to dismiss this notification. Swipe down to expand. Swipe up to fold, or swipe up quickly to dismiss all. An upward swipe clears a collapsed stack.';

/** What the gestures do, for those who use a screen reader. */
const READER_ACTIONS = [
  { name: 'dismiss', label: 'Dismiss notification' },
  { name: 'clear', label: 'Dismiss all notifications' },
  { name: 'expand', label: 'Expand notifications' },
  { name: 'collapse', label: 'Collapse notifications' },
];

type ToastTextsProps = {
  /** Translated already, as the description is. */
  message: string;
  description?: string;
  /** The action's button must be reached by itself. */
  hasAction: boolean;
  actionState: ActionState;
  onDismiss: () => void;
  onDismissAll: () => void;
  onRest: (spread: boolean) => void;
};

export function ToastTexts({
  message,
  description,
  hasAction,
  actionState,
  onDismiss,
  onDismissAll,
  onRest,
}: ToastTextsProps) {
  const { text } = usePresentation();
  const actions: Record<string, () => void> = {
    dismiss: onDismiss,
    clear: onDismissAll,
    expand: () => onRest(true),
    collapse: () => onRest(false),
  };
  const failure = (
    <Text style={[messageType, styles.failure]}>{text('Could not complete. Try again.')}</Text>
  );

  return (
    <Announced
      accessible={!hasAction}
      role="status"
      aria-label={description ? `${message}. ${description}` : message}
      accessibilityHint={HINT}
      accessibilityActions={READER_ACTIONS}
      onAccessibilityAction={({ nativeEvent }) => actions[nativeEvent.actionName]?.()}
      style={styles.column}
    >
      <Text style={[description ? headingType : messageType, styles.message]}>{message}</Text>
      {description && <Text style={[descriptionType, styles.description]}>{description}</Text>}
      {actionState === 'failed' && <Announced>{failure}</Announced>}
      {/* Without its room the action would leave the finger, whose second tap would meet the page. */}
      {actionState === 'retrying' && (
        <View aria-hidden style={styles.hidden}>
          {failure}
        </View>
      )}
    </Announced>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, gap: space[1], paddingVertical: space[2] },
  message: { color: color.textPrimary },
  description: { color: color.textSecondary },
  failure: { color: color.dangerText },
  hidden: { opacity: 0 },
});
