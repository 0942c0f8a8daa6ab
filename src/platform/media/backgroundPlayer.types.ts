/** What the lock screen shows of the sound, and how far its skip buttons go. */
export type NowPlaying = { title: string; artist?: string; artwork?: string; skipSeconds: number };

export type PlayerOptions = {
  /** How often it reports while it plays, in milliseconds. A browser does so at its own pace. */
  reportInterval?: number;
  /** It is to play as soon as it has loaded, and the screen may go dark before that. */
  startsSoon?: boolean;
};
