import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, type PanGesture } from 'react-native-gesture-handler';
import { useFontScale } from '@/platform/fontScale';
import { Icon } from '@/presentation/Icon';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ActionFitProbe } from './ActionFitProbe';
import { ToastAction } from './ToastAction';
import { ToastDismissButton } from './ToastDismissButton';
import { ToastTexts } from './ToastTexts';
import type { ToastLook } from './toastLooks';
import type { Toast } from './toastStore';

type ToastBodyProps = {
  toast: Toast;
  look: ToastLook;
  hostWidth: number;
  /** The action is under way. */
  isBusy: boolean;
  /** Drags the stack by the icon, where the rest of the card scrolls. */
  iconDrag: PanGesture;
  onAction: () => void;
  onMeasure: (height: number) => void;
  onDismiss: () => void;
  onDismissAll: () => void;
  onRest: (spread: boolean) => void;
};

/** What stands on a card. */
export function ToastBody({
  toast,
  look,
  hostWidth,
  isBusy,
  iconDrag,
  onAction,
  onMeasure,
  onDismiss,
  onDismissAll,
  onRest,
}: ToastBodyProps) {
  const { text } = usePresentation();
  const fontScale = useFontScale();
  const message = text(toast.message);
  const description = toast.description && text(toast.description);
  const label = toast.action && text(toast.action.label);
  const fitKey = JSON.stringify([hostWidth, fontScale, message, description, label]);
  const [fit, setFit] = useState<{ key: string; isInline: boolean } | null>(null);

  const probe = label !== undefined && fit?.key !== fitKey && (
    <ActionFitProbe
      key={fitKey}
      hostWidth={hostWidth}
      message={message}
      description={description}
      label={label}
      onResult={(isInline) => setFit({ key: fitKey, isInline })}
    />
  );
  // The height depends on where the action stands, so the card waits for the first answer.
  if (label !== undefined && !fit) return probe;

  const { actionState } = toast;
  // After a failure the action stays below the text: it would jump from the finger that tries again.
  const isInline = fit?.isInline === true && actionState !== 'failed' && actionState !== 'retrying';
  const action = label !== undefined && (
    <ToastAction label={label} message={message} isBusy={isBusy} onPress={onAction} />
  );
  return (
    <View style={styles.body} onLayout={({ nativeEvent }) => onMeasure(nativeEvent.layout.height)}>
      {probe}
      <View style={[styles.row, description ? styles.atTop : styles.inMiddle]}>
        <GestureDetector gesture={iconDrag}>
          <View aria-hidden style={styles.icon}>
            {look.icon ? (
              <Icon name={look.icon} color={look.iconColour} filled={toast.iconFilled} />
            ) : (
              <View style={styles.grip} />
            )}
          </View>
        </GestureDetector>
        <ToastTexts
          message={message}
          description={description}
          hasAction={label !== undefined}
          actionState={actionState}
          onDismiss={onDismiss}
          onDismissAll={onDismissAll}
          onRest={onRest}
        />
        {isInline && <View style={styles.inlineAction}>{action}</View>}
        <ToastDismissButton disabled={isBusy} onPress={onDismiss} />
      </View>
      {!isInline && action && <View style={styles.actionRow}>{action}</View>}
    </View>
  );
}

const GAP = space[0.5];

const styles = StyleSheet.create({
  body: { paddingHorizontal: space[2], paddingVertical: space[3] },
  // The close button meets the card's edge.
  row: { flexDirection: 'row', gap: GAP, marginRight: -space[2] },
  atTop: { alignItems: 'flex-start' },
  inMiddle: { alignItems: 'center' },
  icon: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[8],
    minHeight: layout.touchTarget,
  },
  grip: {
    width: space[1],
    height: space[5],
    borderRadius: radius.pill,
    backgroundColor: color.borderStrong,
  },
  inlineAction: { alignSelf: 'center', flexShrink: 0 },
  actionRow: { alignItems: 'flex-end', marginLeft: space[8] + GAP },
});
