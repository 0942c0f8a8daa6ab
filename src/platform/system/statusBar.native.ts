import { StatusBar } from 'react-native';

export function setStatusBarStyle(style: 'light-content' | 'dark-content') {
  StatusBar.setBarStyle(style, true);
}
