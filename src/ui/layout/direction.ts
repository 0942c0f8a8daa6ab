import { I18nManager } from 'react-native';

/** Fixed for the life of the process: a new layout direction takes a restart. */
export const isRTL = I18nManager.getConstants().isRTL;

/** Multiply horizontal offsets and swipe directions by this. */
export const directionSign = isRTL ? -1 : 1;

export const textAlignStart = isRTL ? 'right' : 'left';
export const textAlignEnd = isRTL ? 'left' : 'right';
