import { useEffect, useState } from 'react';
import { deleteCacheFolder, downloadFile } from '@/platform/storage/files';
import type { LocalFile } from '@/platform/storage/files.types';

type BookDownload = { status: 'downloading' | 'failed'; file?: undefined } | { status: 'done'; file: LocalFile };

/** A copy of the book on the device, which lasts as long as the component. */
export function useBookDownload(url: string): BookDownload {
  const [download, setDownload] = useState<BookDownload>({ status: 'downloading' });

  useEffect(() => {
    let isWanted = true;
    const folder = `epub-${Date.now()}-${Math.random().toString(36).slice(2)}`;
    const settled = downloadFile(url, 'book.epub', folder)
      .catch(() => ({ file: null }))
      .then(({ file }) => isWanted && setDownload(file ? { status: 'done', file } : { status: 'failed' }));

    return () => {
      isWanted = false;
      settled.then(() => deleteCacheFolder(folder)).catch((error) => console.warn('WARN - deleting a book:', error));
    };
  }, [url]);

  return download;
}
