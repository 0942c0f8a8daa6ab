import { useEffect, useRef, useState } from 'react';
import type { TranscriptLine } from '@/contract/models/studySet';
import { useTranslate } from '@/core/localisation/useTranslate';
import { SourceCard } from '@/features/studyset/sources/page/SourceCard';
import { TranscriptList } from '@/features/studyset/sources/page/TranscriptList';
import { useCopyWithToast } from '@/features/studyset/sources/page/useCopyWithToast';
import { useAddedLabel } from '@/features/studyset/sources/rules/sourceLabels';
import { transcriptText } from '@/features/studyset/sources/rules/transcript';
import { openSourceLink } from '@/features/studyset/sources/views/openSourceLink';
import { YoutubeVideo } from '@/features/studyset/sources/views/YoutubeVideo';
import type { YoutubeCommands } from '@/platform/media/video/YoutubePlayer.types';
import { fetchYoutubeTitle } from '@/platform/media/video/youtubeTitle';

type Props = {
  studySetId: string;
  studySetName: string;
  url: string;
  videoId: string | null;
  lines: TranscriptLine[];
  createdAt?: string;
  isActiveTab: boolean;
};

export function YoutubeSource({ url, videoId, lines, createdAt, ...video }: Props) {
  const translate = useTranslate();
  const copy = useCopyWithToast();
  const player = useRef<YoutubeCommands>(null);
  const title = useVideoTitle(videoId);
  const added = useAddedLabel(createdAt);
  const transcript = transcriptText(lines);

  return (
    <TranscriptList lines={lines} onSeek={videoId ? (offset) => player.current?.seekTo(offset / 1000) : undefined}>
      {!!videoId && <YoutubeVideo {...video} videoId={videoId} playerRef={player} />}
      <SourceCard
        icon="youtube"
        kind={translate('YouTube video')}
        title={title || translate('YouTube video')}
        details={added}
        actions={[
          !!url && {
            key: 'open_youtube',
            icon: 'youtube',
            label: translate('Open in YouTube'),
            onPress: () => openSourceLink(url),
          },
          !!transcript && {
            key: 'copy',
            icon: 'copy-pages',
            label: translate('Copy transcript'),
            onPress: () => copy(transcript),
          },
        ]}
      />
    </TranscriptList>
  );
}

function useVideoTitle(videoId: string | null) {
  const [found, setFound] = useState<{ videoId: string; title: string }>();

  useEffect(() => {
    if (!videoId) return;
    let isCurrent = true;
    fetchYoutubeTitle(videoId).then(
      (title) => isCurrent && setFound({ videoId, title }),
      (error) => console.error('ERROR - loading YouTube title:', error),
    );
    return () => void (isCurrent = false);
  }, [videoId]);

  return found?.videoId === videoId ? found.title : undefined;
}
