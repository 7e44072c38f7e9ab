import { View, type ViewStyle } from 'react-native';
import type * as Types from './linearGradient.types';

/** Named by its sides, a direction needs no measures: the package lays each gradient out to draw it again. */
export const LinearGradient: Types.LinearGradient = ({
  colors,
  locations,
  start = { x: 0, y: 0 },
  end = { x: 0, y: 1 },
  style,
  ...props
}) => {
  const sides = [
    end.y !== start.y && (end.y > start.y ? 'bottom' : 'top'),
    end.x !== start.x && (end.x > start.x ? 'right' : 'left'),
  ];
  const direction = `to ${sides.filter(Boolean).join(' ')}`;
  const stops = colors.map((color, place) => {
    const at = locations?.[place];
    return at === undefined ? String(color) : `${String(color)} ${at * 100}%`;
  });
  const backgroundImage = `linear-gradient(${direction}, ${stops.join(', ')})`;
  return <View {...props} style={[style, { backgroundImage } as ViewStyle]} />;
};
