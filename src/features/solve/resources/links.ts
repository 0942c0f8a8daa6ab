import type { SolveLink } from '@/contract/models/solve';

const VIDEO_ADDRESSES = [
  /youtube\.com\/watch\?v=([\w-]{11})/,
  /youtu\.be\/([\w-]{11})/,
  /youtube\.com\/embed\/([\w-]{11})/,
  /youtube\.com\/shorts\/([\w-]{11})/,
];

function parse(url: string): URL | undefined {
  try {
    return new URL(url);
  } catch {
    return undefined;
  }
}

export function extractYouTubeId(url: string): string | undefined {
  return VIDEO_ADDRESSES.map((address) => address.exec(url)?.[1]).find(Boolean);
}

/** A text that names no host is shown as it is. */
export function extractDomain(url: string): string {
  return parse(url)?.hostname.replace(/^www\./, '') || url;
}

/** The address to load, if it is one of the web. Links come from outside, and other schemes run code or read files. */
export function webAddress(url: string): string | undefined {
  const { protocol, href } = parse(url) ?? {};
  return protocol === 'https:' || protocol === 'http:' ? href : undefined;
}

export const videoIdOf = ({ type, url }: SolveLink) => (type === 'youtube' ? extractYouTubeId(url) : undefined);

/** Only a video has one. */
export function thumbnailOf(link: SolveLink): string | undefined {
  if (link.type !== 'youtube') return undefined;
  const videoId = videoIdOf(link);
  return link.thumbnail || (videoId && `https://img.youtube.com/vi/${videoId}/mqdefault.jpg`);
}
