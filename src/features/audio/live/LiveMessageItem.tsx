import type { LiveTranscriptEntry } from '@/features/audio/live/liveState';
import { SpeechRow } from '@/features/audio/SpeechRow';
import type { PictureSource } from '@/platform/media/Picture.types';

type LiveMessageItemProps = {
  entry: LiveTranscriptEntry;
  aiName: string;
  aiAvatar: PictureSource | undefined;
  userName: string;
  userAvatarUri: string | null;
};

export function LiveMessageItem({ entry, aiName, aiAvatar, userName, userAvatarUri }: LiveMessageItemProps) {
  const words = { text: entry.text, isTentative: !entry.isFinal };
  if (entry.speaker === 'ai') return <SpeechRow side="start" name={aiName} avatar={aiAvatar} {...words} />;
  return <SpeechRow side="end" name={userName} avatar={userAvatarUri ? { uri: userAvatarUri } : null} {...words} />;
}
