import { BlurView } from 'expo-blur';
import { View } from 'react-native';
import type * as Types from './blur.types';

export const BlurSource: Types.BlurSource = View;

/** Browsers blur whatever lies behind the view. */
export const Blur: Types.Blur = ({ source: _source, ...props }) => <BlurView {...props} />;
