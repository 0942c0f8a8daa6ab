import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLLECTION_SPACE } from '@/features/library/collection/collectionLayout';
import { SkeletonStudySetList } from '@/features/library/collection/SkeletonStudySetList';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';

/** The list's header above placeholder cards or, given `onRetry`, above the news that loading has failed. */
export function ListPlaceholder({ header, onRetry }: { header: ReactNode; onRetry?: () => void }) {
  const { bottomControlsInset } = usePillMetrics();

  return (
    <View style={[styles.area, onRetry && { paddingBottom: bottomControlsInset }]}>
      {header}
      {onRetry ? <NetworkErrorView onRetry={onRetry} /> : <SkeletonStudySetList />}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden', paddingTop: COLLECTION_SPACE.top },
});
