import { NavigationBar } from 'expo-navigation-bar';
import { StatusBar as PhoneStatusBar } from 'expo-status-bar';
import type { ComponentType } from 'react';

type Bar = ComponentType<{ style: 'dark' | 'light' }>;

const StatusBar: Bar = PhoneStatusBar;

/** Has the phone draw its time and signs, and its buttons below the app, dark or light. */
export const SystemBars: Bar = ({ style }) => (
  <>
    <StatusBar style={style} />
    <NavigationBar style={style} />
  </>
);
