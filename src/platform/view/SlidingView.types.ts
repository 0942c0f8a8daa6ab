import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type SlidingViewProps = { duration: number; style?: StyleProp<ViewStyle>; children: ReactNode };
