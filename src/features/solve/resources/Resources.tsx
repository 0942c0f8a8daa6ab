/*
 * Lists the links of an answer as a sideways row of cards and shows what a pressed card leads to.
 * A press goes through `open`, which sets either the playing video or the open page, and the
 * matching player or browser is drawn from that state. Closing either one clears its state. The
 * two are independent, so a page can open while a video stays mounted below the row.
 */
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { SolveLink } from '@/contract/models/solve';
import { useTranslate } from '@/core/localisation/useTranslate';
import { PulsingDot } from '@/features/solve/answer/PulsingDot';
import type { ScrollRef } from '@/features/solve/answer/scrollIntoView';
import { GUTTER, SectionHeading } from '@/features/solve/answer/SectionHeading';
import { InAppBrowser } from '@/features/solve/resources/InAppBrowser';
import { LinkPreviewCard } from '@/features/solve/resources/LinkPreviewCard';
import { videoIdOf } from '@/features/solve/resources/links';
import { MiniPlayer, type Video } from '@/features/solve/resources/MiniPlayer';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = { links: SolveLink[]; accentColor: string; isSearching: boolean; parentScrollRef?: ScrollRef };

/** The videos and pages that were found for a question. A video plays in place; a page opens over the app. */
export function Resources({ links, accentColor, isSearching, parentScrollRef }: Props) {
  const styles = useStyles();
  const { fgMuted } = useThemeColors();
  const translate = useTranslate();
  // The video is kept as id and title rather than as a link, so two links to the same video are
  // both marked as selected.
  const [video, setVideo] = useState<Video>();
  const [pageUrl, setPageUrl] = useState<string>();

  // Pressing the card of the playing video closes it, also when the press comes from another link
  // with the same id. A 'youtube' link whose id can't be read, such as a live address, opens as a
  // page.
  function open(link: SolveLink) {
    const videoId = videoIdOf(link);
    if (!videoId) return setPageUrl(link.url);
    setVideo(videoId === video?.videoId ? undefined : { videoId, title: link.title || translate('YouTube Video') });
  }

  // Has to stay below the hooks, which must run on every render. With no links and no search the
  // result is `false`, which React draws as nothing.
  if (links.length === 0) {
    return (
      isSearching && (
        <View style={styles.searching}>
          <PulsingDot size={8} color={fgMuted} />
          <Text style={styles.searchingText}>{translate('Searching for resources...')}</Text>
        </View>
      )
    );
  }

  // Without the `video !== undefined` check, a plain `video?.videoId` comparison would mark every
  // page as selected while nothing plays, since both sides would be undefined. The player's key
  // remounts it for another video, so its old audio source is removed before the new one is
  // registered.
  return (
    <View>
      <SectionHeading icon="guide" iconSize={ICON_SIZE.inline} title={translate('Resources')} />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.row}
        contentContainerStyle={styles.chips}
      >
        {links.map((link, index) => (
          <LinkPreviewCard
            key={index}
            link={link}
            accentColor={accentColor}
            isSelected={video !== undefined && videoIdOf(link) === video.videoId}
            onPress={open}
          />
        ))}
      </ScrollView>
      {video && (
        <MiniPlayer
          key={video.videoId}
          {...video}
          parentScrollRef={parentScrollRef}
          onClose={() => setVideo(undefined)}
        />
      )}
      {pageUrl !== undefined && (
        <InAppBrowser visible url={pageUrl} accentColor={accentColor} onClose={() => setPageUrl(undefined)} />
      )}
    </View>
  );
}

/**
 * The row reaches out over the gutter and its content pads the same amount back in, so the cards
 * line up with the heading yet scroll to the screen's edge.
 */
const useStyles = themedStyles((colors) => ({
  searching: { flexDirection: 'row', alignItems: 'center', gap: SPACE.md, marginTop: SPACE.xxl },
  searchingText: { flexShrink: 1, fontSize: FONT_SIZE.label, fontStyle: 'italic', color: colors.fgMuted },
  row: { marginHorizontal: -GUTTER },
  chips: { gap: SPACE.sm, paddingHorizontal: GUTTER },
}));
