import { translate } from '@/core/localisation/translate';
import { hasAudioUrl, podcastService, type PlayableEpisode } from '@/features/audio/podcast/episode';
import { fileOf, isPodcastUrlExpired } from '@/features/audio/podcast/player/podcastTrack';
import { shareOrCopy } from '@/features/library/sharing/shareOrCopy';
import { trackNativeShareCompleted } from '@/features/library/sharing/trackNativeShareCompleted';
import { canShareFiles, shareFile } from '@/platform/otherApps/sharing';
import { deleteCacheFolder, downloadFile } from '@/platform/storage/files';
import type { Toasts } from '@/ui/toasts/useToast';

const CACHE_FOLDER = 'podcast-share';
const M4A = { extension: '.m4a', mimeType: 'audio/m4a', UTI: 'public.mpeg-4-audio' };
const OTHER_KINDS = [
  { extension: '.wav', mimeType: 'audio/wav', UTI: 'com.microsoft.waveform-audio' },
  { extension: '.mp3', mimeType: 'audio/mpeg', UTI: 'public.mp3' },
];

type Share = {
  studySetId: string;
  studySetName: string;
  podcast: PlayableEpisode;
  onPodcastRefreshed: (podcast: PlayableEpisode) => void;
  showToast: Toasts['showToast'];
};

async function sharePodcastFile({ audioUrl, title }: PlayableEpisode, studySetName: string) {
  const { extension, ...type } = OTHER_KINDS.find((kind) => fileOf(audioUrl).endsWith(kind.extension)) ?? M4A;
  const name = `Kestova AI - ${studySetName.replace(/[^a-zA-Z0-9\s-]/g, '').trim()}${extension}`;
  // The last shared file goes only now: when its sheet closed, the chosen app may still have been reading it.
  await deleteCacheFolder(CACHE_FOLDER);
  const { file } = await downloadFile(audioUrl, name, CACHE_FOLDER);
  if (!file) throw new Error('Failed to download audio file');
  await shareFile(file, { ...type, dialogTitle: translate('Share "{title}"', { title }) });
}

async function sharePodcastLink({ audioUrl, title }: PlayableEpisode, { studySetId, showToast }: Share) {
  const message = translate('Listen to "{title}" on Kestova AI', { title });
  trackNativeShareCompleted('podcast_link', studySetId, await shareOrCopy(`${message} ${audioUrl}`, showToast));
}

async function withGoodAddress({ podcast, studySetId, onPodcastRefreshed }: Share) {
  if (!isPodcastUrlExpired(podcast.audioUrl)) return podcast;
  const fresh = await podcastService.getPodcastByStudySetId(studySetId);
  if (!hasAudioUrl(fresh)) throw new Error('The episode has no audio any more');
  onPodcastRefreshed(fresh);
  return fresh;
}

/** Shares the audio as a file, or else its link, but never a link that has expired. It never rejects. */
export async function shareEpisode(share: Share): Promise<void> {
  let podcast: PlayableEpisode | undefined;
  try {
    podcast = await withGoodAddress(share);
    if (await canShareFiles()) return await sharePodcastFile(podcast, share.studySetName);
  } catch (error) {
    console.error('ERROR - sharing:', error);
  }
  if (podcast) await sharePodcastLink(podcast, share).catch((error) => console.error('ERROR - fallback share:', error));
}
