/** Rejects when YouTube doesn't tell, as for a private video. */
export async function fetchYoutubeTitle(videoId: string): Promise<string> {
  const watchPage = encodeURIComponent(`https://www.youtube.com/watch?v=${videoId}`);
  const response = await fetch(`https://www.youtube.com/oembed?format=json&url=${watchPage}`);
  const { title } = (response.ok ? await response.json() : {}) as { title?: unknown };
  if (typeof title !== 'string') throw new Error(`The video has no title: status ${response.status}`);
  return title;
}
