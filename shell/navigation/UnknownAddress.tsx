import { Redirect } from 'expo-router';
import { useHomeAddress } from '@/screenkit/page/useHomeAddress';

/** A mistyped link, or one of a version that had more to show, leads home. */
export const UnknownAddress = () => <Redirect href={useHomeAddress()} />;
