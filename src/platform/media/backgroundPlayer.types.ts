/** What the lock screen shows of the sound, and how far its skip buttons go. */
export type NowPlaying = { title: string; artist: string; artwork?: string; skipSeconds: number };
