import { lazyCode } from '@/ui/loading/lazyCode';

/** The cards are fetched beside the list that they will show. */
export const useCardsCode = lazyCode(() => import('@/features/library/collection/StudySetCollection'));
