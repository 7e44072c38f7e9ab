import { StatusBar as PhoneStatusBar } from 'expo-status-bar';
import type { ComponentType } from 'react';

/** Sets whether the phone draws its time and signs dark or light. */
export const StatusBar: ComponentType<{ style: 'dark' | 'light' }> = PhoneStatusBar;
