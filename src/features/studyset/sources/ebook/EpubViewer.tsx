import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { ChaptersSheet } from '@/features/studyset/sources/ebook/ChaptersSheet';
import { ReaderFooter, ReaderToolbar } from '@/features/studyset/sources/ebook/ReaderBars';
import {
  BOOK_FONT,
  flattenChapters,
  READER_THEMES,
  type ListedChapter,
} from '@/features/studyset/sources/ebook/readerRules';
import { useBookDownload } from '@/features/studyset/sources/ebook/useBookDownload';
import { alertDownloadFailure } from '@/features/studyset/sources/file/shareRemoteFile';
import type { BookCommands, BookEvent, BookLocation } from '@/platform/media/ebook/EbookView.types';
import { shareFile } from '@/platform/otherApps/sharing';
import { showAlert } from '@/platform/view/alert';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Notice } from '@/ui/feedback/Notice';
import { Spinner } from '@/ui/feedback/Spinner';
import { lazyCode } from '@/ui/loading/lazyCode';
import { RADIUS, SPACE } from '@/ui/theme/tokens';
import { useIsDark } from '@/ui/theme/useTheme';

const OPEN_TIMEOUT_MS = 45_000;
/** Longer lines are hard to follow. */
const MAX_BOOK_WIDTH = 820;

const useEbookView = lazyCode(async () => (await import('@/platform/media/ebook/EbookView')).EbookView);

type Props = { url: string; name: string };
type Reading = { status: 'opening' | 'failed' } | { status: 'ready'; chapters: ListedChapter[] };

/** "Try again" starts over with a fresh download. */
export function EpubViewer(props: Props) {
  const [retries, setRetries] = useState(0);
  return <EpubBook key={`${props.url}:${retries}`} {...props} onRetry={() => setRetries(retries + 1)} />;
}

function EpubBook({ url, name, onRetry }: Props & { onRetry: () => void }) {
  const translate = useTranslate();
  const view = useEbookView();
  const { status: downloadStatus, file } = useBookDownload(url);
  const book = useRef<BookCommands>(null);
  const [reading, setReading] = useState<Reading>({ status: 'opening' });
  const [location, setLocation] = useState<BookLocation>();
  const [isDark, setIsDark] = useState(useIsDark());
  const [fontSize, setFontSize] = useState(BOOK_FONT.usual);
  const [areChaptersOpen, setAreChaptersOpen] = useState(false);

  const theme = READER_THEMES[isDark ? 'dark' : 'light'];
  const hasFailed = [downloadStatus, view.status, reading.status].includes('failed');
  const isReady = reading.status === 'ready';
  const chapters = isReady ? reading.chapters : [];

  const share = useOneAtATime(async () => {
    const options = { mimeType: 'application/epub+zip', dialogTitle: translate('Download EPUB') };
    if (file) await shareFile(file, options).catch(alertDownloadFailure);
  });

  useEffect(() => {
    if (!file || reading.status !== 'opening') return;
    const timer = setTimeout(() => setReading({ status: 'failed' }), OPEN_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [file, reading.status]);

  function follow(event: BookEvent) {
    if (event.type === 'ready') setReading({ status: 'ready', chapters: flattenChapters(event.chapters) });
    else if (event.type === 'location') setLocation(event.location);
    else if (event.type === 'error') setReading({ status: 'failed' });
    else showAlert(translate('Error'), translate('Unable to open this chapter.'));
  }

  return (
    <View style={styles.margin}>
      <View style={[styles.frame, { backgroundColor: theme.background, borderColor: theme.border }]}>
        <ReaderToolbar
          theme={theme}
          isDark={isDark}
          fontSize={fontSize}
          isSharing={share.isRunning}
          onOpenChapters={chapters.length > 0 ? () => setAreChaptersOpen(true) : undefined}
          onFontSize={isReady ? setFontSize : undefined}
          onToggleDark={() => setIsDark(!isDark)}
          onShare={file && (() => void share.start())}
        />
        <View style={styles.pages}>
          {!hasFailed && file && view.status === 'ready' && (
            <view.code ref={book} uri={file.uri} title={name} theme={theme} fontSize={fontSize} onEvent={follow} />
          )}
          {!isReady && (
            <View style={[styles.cover, { backgroundColor: theme.background }]}>
              {hasFailed ? (
                <Notice icon="error" role="alert" text={translate('Unable to open this EPUB.')} color={theme.text}>
                  <BevelButton
                    ph-label="study_set.epub_viewer.retry_button"
                    label={translate('Try again')}
                    onPress={onRetry}
                  />
                </Notice>
              ) : (
                <Notice
                  figure={<Spinner color={theme.text} />}
                  text={translate('Loading book...')}
                  color={theme.text}
                />
              )}
            </View>
          )}
        </View>
        <ReaderFooter
          theme={theme}
          location={isReady ? location : undefined}
          onPrevious={() => book.current?.previousPage()}
          onNext={() => book.current?.nextPage()}
        />
      </View>
      <ChaptersSheet
        visible={areChaptersOpen}
        chapters={chapters}
        currentHref={location?.chapterHref}
        onChoose={(href) => {
          book.current?.openChapter(href);
          setAreChaptersOpen(false);
        }}
        onClose={() => setAreChaptersOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  margin: { flex: 1, alignItems: 'center', padding: SPACE.md },
  frame: {
    flex: 1,
    width: '100%',
    maxWidth: MAX_BOOK_WIDTH,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: RADIUS.md,
  },
  pages: { flex: 1 },
  cover: { position: 'absolute', inset: 0 },
});
