import { StyleSheet } from 'react-native';
import { SPACE } from '@/ui/theme/tokens';

/** For sheets whose list scrolls between a title and a button that both stay in sight. */
export const listSheetStyles = StyleSheet.create({
  column: { flexShrink: 1 },
  // From edge to edge, so that neither a scroll bar nor a focus ring is in the rows' way.
  list: { flexGrow: 1, flexShrink: 1, minHeight: 60, marginHorizontal: -SPACE.xxl },
  listContent: { paddingHorizontal: SPACE.xxl, paddingVertical: SPACE.xs },
  notice: { paddingVertical: SPACE.xxl },
});
