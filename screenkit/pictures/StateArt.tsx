import { View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { STATE_DRAWINGS } from '@/assets/vectors/stateDrawings';

export const STATE_ART = STATE_DRAWINGS;
export const STATE_ART_SIZE = { width: 320, height: 280 } as const;

export type StateArtName = keyof typeof STATE_ART;

/** A drawing of how things stand, in the same colours in both schemes. */
export function StateArt({ name }: { name: StateArtName }) {
  return (
    <View aria-hidden style={{ pointerEvents: 'none' }}>
      <SvgXml xml={STATE_ART[name]} {...STATE_ART_SIZE} />
    </View>
  );
}
