import { ListPlaceholder } from '@/features/library/collection/ListPlaceholder';
import type { StudySetGridProps } from '@/features/library/collection/StudySetGrid';
import { lazyCode } from '@/ui/loading/lazyCode';

const useGridCode = lazyCode(() => import('@/features/library/collection/StudySetGrid'));

/** The drag grid, whose code is fetched only when the custom order is used. */
export function LazyStudySetGrid(props: StudySetGridProps) {
  const grid = useGridCode();
  if (grid.status === 'ready') return <grid.code.StudySetGrid {...props} />;
  return <ListPlaceholder header={props.header} onRetry={grid.status === 'failed' ? grid.retry : undefined} />;
}
