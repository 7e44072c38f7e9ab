import { useState } from 'react';
import type { TextStyle } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { TextRuler } from '@/platform/views/textRuler';
import { useWindowSize } from '@/platform/window';

/**
 * The widths of the labels on one line, once the returned rulers are laid out. They are taken anew
 * when the window, the phone's type size or the labels change.
 */
export function useLabelWidths(labels: string[], style: TextStyle & { lineHeight: number }) {
  const key = JSON.stringify([useWindowSize().width, useFontScale(), labels]);
  const [measured, setMeasured] = useState<{ key: string; widths: Record<string, number> }>({
    key,
    widths: {},
  });
  const widths = measured.key === key ? measured.widths : {};

  function keep(label: string, width: number) {
    setMeasured((last) => ({
      key,
      widths: { ...(last.key === key ? last.widths : {}), [label]: width },
    }));
  }

  return {
    widths: Object.values(widths),
    isMeasured: labels.every((label) => label === '' || (widths[label] ?? 0) > 0),
    rulers: labels.map((label) => (
      <TextRuler
        key={`${key} ${label}`}
        style={style}
        onMeasure={({ width }) => keep(label, width)}
      >
        {label}
      </TextRuler>
    )),
  };
}
