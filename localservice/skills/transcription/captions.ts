// Runs in a child process: the site's answers are large, and the library that speaks its protocol takes a while to load.
import Innertube, { type YT } from 'youtubei.js';
import { z } from 'zod';
import { FinalFailure } from '../../ground/jobs/finalFailure.ts';
import type { HeardWords } from './lines.ts';

type Track = NonNullable<NonNullable<YT.VideoInfo['captions']>['caption_tracks']>[number];

/** A browser's client would first have to prove that it plays the video: it is given captions without a word. */
const CLIENT = 'ANDROID';
const noCaptions = () => new FinalFailure('The video has no captions to read.');

const caption = z.object({
  tStartMs: z.number().default(0),
  dDurationMs: z.number().default(0),
  segs: z.array(z.object({ utf8: z.string().default(''), tOffsetMs: z.number().default(0) })).default([]),
});
const captions = z.object({ events: z.array(caption) });

/** What is said in a video, by its captions. A test names another `site` that answers as the real one does. */
export async function readCaptions(link: string, { site, language }: { site?: string; language?: string }) {
  const id = videoIdOf(new URL(link));
  if (!id) throw new FinalFailure('The link leads to no single video.');

  const atSite = (url: URL) => (site ? new URL(url.pathname + url.search, site) : url);
  const fetchThere: typeof fetch = (input, init) =>
    input instanceof Request
      ? fetch(new Request(atSite(new URL(input.url)), input), init)
      : fetch(atSite(new URL(input)), init);
  const session = {
    ...{ fetch: fetchThere, generate_session_locally: true },
    ...{ retrieve_player: false, retrieve_innertube_config: false },
  };
  const videos = await Innertube.create(session);
  const video = await videos.getBasicInfo(id, { client: CLIENT }).catch((cause: unknown) => {
    throw new Error("The video is gone or private, or its site can't be reached.", { cause });
  });

  const track = bestTrack(video.captions?.caption_tracks ?? [], language);
  const { status, reason: refusal } = video.playability_status ?? {};
  // Any other status may only want to know that somebody watches.
  if (!track) throw refusal ? new (status === 'ERROR' ? FinalFailure : Error)(refusal) : noCaptions();
  const address = new URL(track.base_url, 'https://www.youtube.com');
  address.searchParams.set('fmt', 'json3');
  const answer: unknown = await fetchThere(address)
    .then((response) => response.json())
    .catch(() => undefined);
  const { data } = captions.safeParse(answer);
  if (!data) throw new Error("The video's captions can't be read at present.");

  const words = data.events.flatMap(wordsOf);
  if (!words.some(({ text }) => text.trim())) throw noCaptions();
  return { title: video.basic_info.title, words };
}

/** What a machine recognised has a time for each word. */
function wordsOf({ tStartMs, dDurationMs, segs }: z.infer<typeof caption>) {
  const words: HeardWords[] = [];
  for (const { utf8, tOffsetMs } of segs) {
    const from = tStartMs + tOffsetMs;
    const last = words.at(-1);
    if (last && /^\S/.test(utf8)) last.text += utf8;
    else {
      if (last) last.to = from;
      words.push({ text: utf8, from, to: tStartMs + dDurationMs });
    }
  }
  return words;
}

/** What is said, as somebody wrote it down, rather than what was recognised, and that rather than a translation. */
function bestTrack(tracks: Track[], language = '') {
  const recognised = tracks.find(({ kind }) => kind === 'asr');
  const written = tracks.filter(({ kind }) => kind !== 'asr');
  const speaks = (wanted: string) => (track: Track) => baseOf(track.language_code) === baseOf(wanted);
  if (recognised) return written.find(speaks(recognised.language_code)) ?? recognised;
  return written.find(speaks(language)) ?? written[0];
}

const baseOf = (language: string) => language.split('-')[0];

function videoIdOf({ hostname, pathname, searchParams }: URL) {
  const [first = '', second] = pathname.split('/').filter(Boolean);
  const id = searchParams.get('v') ?? (hostname === 'youtu.be' ? first : second);
  return id && /^[\w-]{11}$/.test(id) ? id : undefined;
}
