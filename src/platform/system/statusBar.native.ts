import { StatusBar } from 'react-native';

export function setStatusBarStyle(style: 'light-content' | 'dark-content') {
  StatusBar.setBarStyle(style, true);
}

/** 0 where the system doesn't tell. */
export const statusBarHeight = (): number => StatusBar.currentHeight ?? 0;
