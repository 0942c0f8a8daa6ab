import * as FileSystem from 'expo-file-system/legacy';
import BookPages from '@/platform/media/ebook/BookPages';
import type { EbookViewProps } from '@/platform/media/ebook/EbookView.types';
import { getFileInfo } from '@/platform/storage/files.native';

// A book reaches the web view as text, and a large one in a single message would run the phone out of memory.
const PART_BYTES = 1_500_000;

/** A book, page by page. It fills its parent. */
export function EbookView({ uri, ...props }: EbookViewProps) {
  async function readPart(index: number) {
    const { size = 0 } = await getFileInfo(uri);
    const position = index * PART_BYTES;
    if (position >= size) return null;
    const length = Math.min(PART_BYTES, size - position);
    return FileSystem.readAsStringAsync(uri, { encoding: 'base64', position, length });
  }

  return (
    <BookPages
      {...props}
      readPart={readPart}
      dom={{ useExpoDOMWebView: false, scrollEnabled: false, overScrollMode: 'never', style: { flex: 1 } }}
    />
  );
}
