import { LinearGradient as PhoneGradient } from 'expo-linear-gradient';
import type * as Types from './linearGradient.types';

export const LinearGradient: Types.LinearGradient = (props) => <PhoneGradient {...props} />;
