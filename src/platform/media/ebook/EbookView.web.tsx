import { StyleSheet, View } from 'react-native';
import BookPages from '@/platform/media/ebook/BookPages';
import type { EbookViewProps } from '@/platform/media/ebook/EbookView.types';
import { readBlob } from '@/platform/storage/readBlob.web';

/** A book, page by page. It fills its parent. */
export function EbookView({ uri, ...props }: EbookViewProps) {
  return (
    <View style={styles.fill}>
      <BookPages {...props} readPart={async (index) => (index === 0 ? readBlob(uri) : null)} />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
