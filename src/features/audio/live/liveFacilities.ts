/*
 * Lists the functions and objects that a live conversation is handed from outside, so that the
 * same conversation code can run on a device or on the fakes of a test.
 */
import type { LiveAvailability } from '@/contract/models/podcast';
import type { Dial } from '@/features/audio/live/liveLine';
import type { LiveConfig } from '@/features/audio/live/liveState';
import type { AudioSessionCoordinator } from '@/features/audio/session/AudioSessionCoordinator';
import type { PcmAudio } from '@/platform/media/pcm/pcmAudio.types';
import type { AppStatus } from '@/platform/system/appState';
import type { PermissionAccess } from '@/platform/system/permission.types';

/** All that a conversation needs of the world outside. */
export type LiveFacilities = {
  /**
   * Answers at once, with undefined while no config is known; `fetchConfig` has to be awaited.
   */
  knownConfig: () => LiveConfig | undefined;
  fetchConfig: () => Promise<LiveConfig>;
  checkAvailability: (studySetId: string) => Promise<LiveAvailability>;
  dial: Dial;
  microphonePermission: PermissionAccess;
  createAudio: (likelyOutputRate: number) => PcmAudio;
  session: typeof AudioSessionCoordinator;
  pausePodcast: () => Promise<void>;
  greetingClip: (voice: string | undefined) => number | undefined;
  appState: () => AppStatus;
  /**
   * Answers the function that ends the listening, which the caller has to keep and call.
   */
  onAppStateChange: (listener: (state: AppStatus) => void) => () => void;
};
