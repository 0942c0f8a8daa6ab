import type { TextInputMethod } from '@/features/creation/StudySetCreationProvider';

const YOUTUBE = /^(https?:\/\/)?(www\.)?(youtube\.com\/watch\?v=|youtu\.be\/)[\w-]{11}/;
const HOST_AND_PATH = /^[a-zA-Z\d]+([-.][a-zA-Z\d]+)*\.[a-zA-Z]{2,}(\/\S*)?$/;
const SCHEME = /^https?:\/\//;

export type LinkMethod = Exclude<TextInputMethod, 'pasteText'>;

/** A link is of a kind that can be read, is "mistaken" in a way that a message can explain, or is not one yet. */
export type LinkVerdict = 'youtube' | 'website' | 'mistaken' | 'incomplete';

/** Only the start counts, so further parameters may follow. */
export const isValidYoutubeUrl = (text: string) => YOUTUBE.test(text);

export const isValidWebsiteUrl = (text: string) => SCHEME.test(text) && HOST_AND_PATH.test(text.replace(SCHEME, ''));

export function judgeLink(text: string, method: LinkMethod): LinkVerdict {
  if (!text.trim()) return 'incomplete';
  if (isValidYoutubeUrl(text)) return 'youtube';
  if (method === 'pasteYoutube') return 'mistaken';
  if (isValidWebsiteUrl(text)) return 'website';
  return HOST_AND_PATH.test(text) ? 'mistaken' : 'incomplete';
}
