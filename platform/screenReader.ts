/*
 * Keeps the phone's screen reader state in one module-wide store, filled by a single query at load
 * and then by change events. It counts as off until the query answers.
 */
import { AccessibilityInfo } from 'react-native';
import { create } from 'zustand';
import type { UseScreenReader } from './screenReader.types';

const useSetting = create(() => ({ on: false }));

const follow = (on: boolean) => useSetting.setState({ on });
AccessibilityInfo.isScreenReaderEnabled().then(follow);
AccessibilityInfo.addEventListener('screenReaderChanged', follow);

/** Whether a screen reader is on, followed live. */
export const useScreenReader: UseScreenReader = () => useSetting((setting) => setting.on);
