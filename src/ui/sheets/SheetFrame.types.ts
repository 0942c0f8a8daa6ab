import type { ReactNode } from 'react';
import type { NativeSheetRouteParams } from '@/core/navigation/routes';

export type SheetFrameProps = Partial<Omit<NativeSheetRouteParams, 'sheetId'>> & {
  /** The user can't dismiss the sheet. */
  locked: boolean;
  children: ReactNode;
};
