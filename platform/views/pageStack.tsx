import { Stack } from 'expo-router';
import type * as Types from './pageStack.types';

export const PageStack: Types.PageStack = Stack;
