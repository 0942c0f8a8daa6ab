import { Easing } from 'react-native-reanimated';

export const OPEN_DELAY_MS = 50;
export const OPEN_MS = 200;
export const CLOSE_MS = 150;

export const SPRING = { damping: 15, stiffness: 400, mass: 1 };
export const EASE_OUT = Easing.out(Easing.cubic);
export const EASE_IN = Easing.in(Easing.cubic);
