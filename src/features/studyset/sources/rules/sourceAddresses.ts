import type { StudySetSource } from '@/contract/models/studySet';

const SCHEME = /^[a-z][a-z\d+.-]*:\/\//i;
const UUID = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i;
const VIDEO_ID = /^[\w-]{11}$/;
const WATCH_HOSTS = ['youtube.com', 'youtube-nocookie.com'];
const VIDEO_PATHS = ['embed', 'v', 'shorts', 'live'];

/** What `read` makes of the address, or nothing when it can't be parsed or decoded. */
function fromUrl<Value>(url: string, read: (parsed: URL) => Value): Value | undefined {
  try {
    return read(new URL(url));
  } catch {
    return undefined;
  }
}

const lastSegment = ({ pathname }: URL) => pathname.slice(pathname.lastIndexOf('/') + 1);

export function sourceUrls({ sourceUrl }: Pick<StudySetSource, 'sourceUrl'>): string[] {
  return sourceUrl ? [sourceUrl].flat().map((url) => (SCHEME.test(url) ? url : `https://${url}`)) : [];
}

export function youtubeVideoId(url = ''): string | null {
  const candidate = fromUrl(url, ({ hostname, pathname, searchParams }) => {
    const host = hostname.replace(/^(www|m|music)\./, '');
    const [first = '', second] = pathname.split('/').filter(Boolean);
    if (host === 'youtu.be') return first;
    if (!WATCH_HOSTS.includes(host)) return undefined;
    return searchParams.get('v') ?? (VIDEO_PATHS.includes(first) ? second : undefined);
  });
  return candidate && VIDEO_ID.test(candidate) ? candidate : null;
}

/** The file's name for people, without its extension. Null where the address holds none, or only a made-up one. */
export function sourceFileName(url: string): string | null {
  const stem = fromUrl(url, (parsed) => decodeURIComponent(lastSegment(parsed)).replace(/\.[^.]+$/, '')) ?? '';
  return UUID.test(stem) ? null : stem.replace(/_+/g, ' ').trim() || null;
}

export function sourceFileExtension(url: string): string {
  return fromUrl(url, (parsed) => /\.([^.]+)$/.exec(lastSegment(parsed))?.[1]?.toLowerCase()) ?? '';
}
