import type { ReactElement } from 'react';
import type { RefreshControlProps } from 'react-native';
import type { StudySet } from '@/contract/models/studySet';
import { SPACE } from '@/ui/theme/tokens';

export const COLLECTION_SPACE = { top: SPACE.sm, side: SPACE.lg, betweenRows: SPACE.xs, betweenColumns: 14 } as const;

/** The selection bar takes the place of the host's top bar. At one height, the list stays where it is. */
export const LIBRARY_BAR_HEIGHT = 56;

/** How many rows of cards reach into a window of that height. */
export const rowsIn = (height: number) => Math.ceil(height / 332);

/** What the list of rows and the drag grid both draw. */
export type CardsProps = {
  studySets: StudySet[];
  columns: number;
  renderCard: (studySet: StudySet, index: number) => ReactElement;
  header: ReactElement;
  emptyState?: ReactElement;
  refreshControl?: ReactElement<RefreshControlProps>;
  isLoadingMore: boolean;
  hasPageFailed: boolean;
  onEndReached?: () => void;
  onLookAt?: (card: number) => void;
  bottomPadding: number;
};
