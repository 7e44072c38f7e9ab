import { Nunito_400Regular } from '@expo-google-fonts/nunito/400Regular';
import { Nunito_500Medium } from '@expo-google-fonts/nunito/500Medium';
import { Nunito_600SemiBold } from '@expo-google-fonts/nunito/600SemiBold';
import { Nunito_700Bold } from '@expo-google-fonts/nunito/700Bold';
import { PlusJakartaSans_300Light } from '@expo-google-fonts/plus-jakarta-sans/300Light';
import { PlusJakartaSans_400Regular } from '@expo-google-fonts/plus-jakarta-sans/400Regular';
import { PlusJakartaSans_500Medium } from '@expo-google-fonts/plus-jakarta-sans/500Medium';
import { PlusJakartaSans_600SemiBold } from '@expo-google-fonts/plus-jakarta-sans/600SemiBold';
import { PlusJakartaSans_700Bold } from '@expo-google-fonts/plus-jakarta-sans/700Bold';
import { font, fontRN } from './tokens/type';

/** The app's fonts by the names that styles use, for `useFonts`. */
export const fontFiles = {
  [fontRN.displayLight]: PlusJakartaSans_300Light,
  [fontRN.displayRegular]: PlusJakartaSans_400Regular,
  [fontRN.displayMedium]: PlusJakartaSans_500Medium,
  [fontRN.displaySemibold]: PlusJakartaSans_600SemiBold,
  [fontRN.displayBold]: PlusJakartaSans_700Bold,
  [fontRN.sansRegular]: Nunito_400Regular,
  [fontRN.sansMedium]: Nunito_500Medium,
  [fontRN.sansSemibold]: Nunito_600SemiBold,
  [fontRN.sansBold]: Nunito_700Bold,
  // Drawn avatars name the family alone.
  [font.sans]: Nunito_700Bold,
};
