import { StyleSheet, Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { BOOK_FONT } from '@/features/studyset/sources/ebook/readerRules';
import type { BookLocation, BookTheme } from '@/platform/media/ebook/EbookView.types';
import { IconButton } from '@/ui/controls/IconButton';
import { Spinner } from '@/ui/feedback/Spinner';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

/** A button whose action is missing is disabled. */
type ToolbarProps = {
  theme: BookTheme;
  isDark: boolean;
  fontSize: number;
  isSharing: boolean;
  onOpenChapters?: () => void;
  onFontSize?: (fontSize: number) => void;
  onToggleDark: () => void;
  onShare?: () => void;
};

export function ReaderToolbar({
  theme,
  isDark,
  fontSize,
  isSharing,
  onOpenChapters,
  onFontSize,
  onToggleDark,
  onShare,
}: ToolbarProps) {
  const translate = useTranslate();
  const color = theme.text;
  const [isSmallest, isLargest] = [fontSize <= BOOK_FONT.min, fontSize >= BOOK_FONT.max];

  return (
    <View style={[styles.bar, styles.toolbar, { borderColor: theme.border }]}>
      <IconButton
        ph-label="study_set.epub_viewer.chapters_button"
        aria-label={translate('Table of contents')}
        disabled={!onOpenChapters}
        dimmed={false}
        onPress={onOpenChapters}
      >
        <KestovaIcon name="list-rows" size={ICON_SIZE.control} color={color} />
      </IconButton>
      <View style={styles.middle} />
      <IconButton
        ph-label="study_set.epub_viewer.decrease_font_button"
        aria-label={translate('Decrease font size')}
        disabled={!onFontSize || isSmallest}
        dimmed={isSmallest}
        onPress={() => onFontSize?.(fontSize - BOOK_FONT.step)}
      >
        <Text style={[styles.smaller, { color }]}>A−</Text>
      </IconButton>
      <IconButton
        ph-label="study_set.epub_viewer.increase_font_button"
        aria-label={translate('Increase font size')}
        disabled={!onFontSize || isLargest}
        dimmed={isLargest}
        onPress={() => onFontSize?.(fontSize + BOOK_FONT.step)}
      >
        <Text style={[styles.larger, { color }]}>A+</Text>
      </IconButton>
      <IconButton
        ph-label="study_set.epub_viewer.dark_mode_toggle"
        {...analyticsContext({ turned_on: !isDark })}
        aria-label={translate(isDark ? 'Use light mode' : 'Use dark mode')}
        onPress={onToggleDark}
      >
        <KestovaIcon name={isDark ? 'theme-light' : 'theme-dark'} size={ICON_SIZE.control} color={color} />
      </IconButton>
      <IconButton
        ph-label="study_set.epub_viewer.download_button"
        aria-label={translate('Download EPUB')}
        disabled={!onShare || isSharing}
        onPress={onShare}
      >
        {isSharing ? (
          <Spinner size={ICON_SIZE.control} color={color} />
        ) : (
          <KestovaIcon name="download-tray" size={ICON_SIZE.control} color={color} />
        )}
      </IconButton>
    </View>
  );
}

type FooterProps = { theme: BookTheme; location?: BookLocation; onPrevious: () => void; onNext: () => void };

export function ReaderFooter({ theme, location, onPrevious, onNext }: FooterProps) {
  const translate = useTranslate();
  const color = theme.text;

  return (
    <View style={[styles.bar, styles.footer, { borderColor: theme.border }]}>
      <IconButton
        ph-label="study_set.epub_viewer.previous_page_button"
        aria-label={translate('Previous page')}
        disabled={!location || location.isAtStart}
        onPress={onPrevious}
      >
        <KestovaIcon name="chevron-left" size={ICON_SIZE.control} color={color} />
      </IconButton>
      <Text role="status" numberOfLines={1} style={[styles.middle, styles.pageText, { color }]}>
        {!!location?.pageCount &&
          translate('Page {current} of {total} in this chapter', { current: location.page, total: location.pageCount })}
      </Text>
      <IconButton
        ph-label="study_set.epub_viewer.next_page_button"
        aria-label={translate('Next page')}
        disabled={!location || location.isAtEnd}
        onPress={onNext}
      >
        <KestovaIcon name="chevron-right" size={ICON_SIZE.control} color={color} />
      </IconButton>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: SPACE.xs, paddingVertical: SPACE.xxs },
  toolbar: { borderBottomWidth: StyleSheet.hairlineWidth },
  footer: { borderTopWidth: StyleSheet.hairlineWidth },
  middle: { flex: 1 },
  smaller: { fontSize: FONT_SIZE.label, fontWeight: '600' },
  larger: { fontSize: FONT_SIZE.title, fontWeight: '600' },
  pageText: { fontSize: FONT_SIZE.caption, textAlign: 'center', fontVariant: ['tabular-nums'] },
});
