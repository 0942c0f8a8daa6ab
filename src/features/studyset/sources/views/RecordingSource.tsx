import { useImperativeHandle, useRef, type Ref } from 'react';
import { View } from 'react-native';
import type { TranscriptLine } from '@/contract/models/studySet';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { PlaybackControls } from '@/features/audio/controls/PlaybackControls';
import { shareSourceFile } from '@/features/studyset/sources/file/shareRemoteFile';
import { SourceCard } from '@/features/studyset/sources/page/SourceCard';
import { sourceFrame } from '@/features/studyset/sources/page/sourceFrame';
import { TranscriptList } from '@/features/studyset/sources/page/TranscriptList';
import { useCopyWithToast } from '@/features/studyset/sources/page/useCopyWithToast';
import { useAddedLabel } from '@/features/studyset/sources/rules/sourceLabels';
import { transcriptText } from '@/features/studyset/sources/rules/transcript';
import { useRecordingPlayback, type Recording } from '@/features/studyset/sources/views/useRecordingPlayback';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { themedStyles } from '@/ui/theme/themedStyles';
import { SPACE } from '@/ui/theme/tokens';

type Seek = (offsetMs: number) => unknown;
type Props = Omit<Recording, 'audioUrl'> & { audioUrl?: string; lines: TranscriptLine[]; createdAt?: string };

export function RecordingSource({ audioUrl, lines, createdAt, ...studySet }: Props) {
  const translate = useTranslate();
  const copy = useCopyWithToast();
  const seek = useRef<Seek>(null);
  const added = useAddedLabel(createdAt);
  const transcript = transcriptText(lines);

  return (
    <TranscriptList lines={lines} onSeek={audioUrl ? (offset) => seek.current?.(offset) : undefined}>
      <SourceCard
        icon="record-lecture"
        kind={translate('Recording')}
        title={translate('Your recording')}
        details={added}
        actions={[
          !!transcript && {
            key: 'copy',
            icon: 'copy-pages',
            label: translate('Copy transcript'),
            onPress: () => copy(transcript),
          },
        ]}
      />
      {!!audioUrl && <RecordingPlayer {...studySet} audioUrl={audioUrl} seekRef={seek} />}
    </TranscriptList>
  );
}

/** A component of its own, so that the player's reports redraw nothing else. */
function RecordingPlayer({ seekRef, ...recording }: Recording & { seekRef: Ref<Seek> }) {
  const styles = useStyles();
  const translate = useTranslate();
  const playback = useRecordingPlayback(recording);
  const share = useOneAtATime(() =>
    shareSourceFile(recording.audioUrl, recording.studySetName || translate('Recording'), {
      usualExtension: 'm4a',
      logAs: 'recording',
    }),
  );
  useImperativeHandle(seekRef, () => playback.seek);

  if (playback.hasFailed) {
    return (
      <View style={styles.card}>
        <NetworkErrorView message={translate('Something went wrong while downloading.')} onRetry={playback.retry} />
      </View>
    );
  }

  return (
    <View style={styles.card}>
      <PlaybackControls
        analyticsId="study_set.recording_player"
        currentTime={playback.position}
        duration={playback.duration}
        isPlaying={playback.isPlaying}
        isLoading={playback.isLoading}
        playbackSpeed={playback.playbackSpeed}
        onPlayPause={() => void playback.togglePlayPause()}
        onSeek={playback.seek}
        onShare={() => void share.start()}
        onPlaybackSpeedChange={playback.setPlaybackSpeed}
      />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  card: { ...sourceFrame(colors), paddingTop: SPACE.md, paddingBottom: SPACE.lg },
}));
