/*
 * Fixes the sound formats of a talk: 16 kHz mono in, `SAMPLE_RATE` out.
 */
import type { LiveAudioConfig } from '../../../src/contract/models/podcast.ts';
import { SAMPLE_RATE } from '../../ground/sound/pcm.ts';

export const LIVE_CONFIG: LiveAudioConfig = {
  input: { sampleRate: 16_000, channels: 1 },
  output: { sampleRate: SAMPLE_RATE },
};
