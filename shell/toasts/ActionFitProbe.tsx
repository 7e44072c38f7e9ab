import { useState } from 'react';
import { TextRuler } from '@/platform/views/textRuler';
import { layout, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';

/* The texts of a card, measured here and drawn by `ToastBody`. */
export const messageType = typeface('sansMedium', 'sm', 'normal');
export const headingType = typeface('sansSemibold', 'sm', 'normal');
export const descriptionType = typeface('sansRegular', 'sm', 'normal');
export const actionType = typeface('sansSemibold', 'sm', 'normal');

/** What a card holds beside its text and its action: insets, borders, icon, close button, gaps. */
const BESIDE_TEXT = 108;
const WIDEST_ACTION = 96;
const NARROWEST_TEXT = 96;
const MOST_LINES = 3;

type ActionFitProbeProps = {
  hostWidth: number;
  message: string;
  description?: string;
  /** The label of the action. All three texts are translated already. */
  label: string;
  onResult: (fitsInline: boolean) => void;
};

/** Finds out, unseen, whether the action of a toast has room beside its text. */
export function ActionFitProbe(props: ActionFitProbeProps) {
  const { hostWidth, message, description, label, onResult } = props;
  const [textWidth, setTextWidth] = useState<number | null>(null);

  if (textWidth === null) {
    return (
      <TextRuler
        style={actionType}
        onMeasure={({ width }) => {
          const action = Math.max(layout.touchTarget, width + 2 * space[3]);
          const left = hostWidth - BESIDE_TEXT - action;
          if (action > WIDEST_ACTION || left < NARROWEST_TEXT) onResult(false);
          else setTextWidth(left);
        }}
      >
        {label}
      </TextRuler>
    );
  }
  return (
    <LineCount
      {...{ message, description, textWidth }}
      onLines={(lines) => onResult(lines <= MOST_LINES)}
    />
  );
}

type LineCountProps = {
  message: string;
  description?: string;
  textWidth: number;
  onLines: (lines: number) => void;
};

function LineCount({ message, description, textWidth, onLines }: LineCountProps) {
  const [messageLines, setMessageLines] = useState<number | null>(null);
  if (messageLines === null) {
    return (
      <TextRuler
        style={description ? headingType : messageType}
        width={textWidth}
        onMeasure={({ lines }) => (description ? setMessageLines(lines) : onLines(lines))}
      >
        {message}
      </TextRuler>
    );
  }
  return (
    <TextRuler
      key="description"
      style={descriptionType}
      width={textWidth}
      onMeasure={({ lines }) => onLines(messageLines + lines)}
    >
      {description ?? ''}
    </TextRuler>
  );
}
