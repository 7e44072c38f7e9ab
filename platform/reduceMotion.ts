/*
 * Mirrors the phone's reduced-motion setting in one module-wide store: a single query fills it at
 * load, then change events keep it current. Until the query answers, the value is false.
 */
import { AccessibilityInfo } from 'react-native';
import { create } from 'zustand';
import type { UseReduceMotion } from './reduceMotion.types';

const useSetting = create(() => ({ reduce: false }));

const follow = (reduce: boolean) => useSetting.setState({ reduce });
AccessibilityInfo.isReduceMotionEnabled().then(follow);
AccessibilityInfo.addEventListener('reduceMotionChanged', follow);

/** Whether the phone asks for less motion, followed live. */
export const useReduceMotion: UseReduceMotion = () => useSetting((setting) => setting.reduce);
