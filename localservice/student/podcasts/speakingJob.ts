import type { Database } from '../../ground/database/database.ts';
import { putMethod } from '../library/generation.ts';
import { methodJob } from '../library/methodJob.ts';
import { addEpisode } from './episodes.ts';
import type { Podcasts } from './podcasts.ts';

/** It has places of its own, since a long episode would hold up the written methods. */
export const speakingJob = (db: Database, podcasts: Podcasts) =>
  methodJob(db, 2, async (set, row, signal) => {
    const episode = await podcasts.produce(set, row, signal);
    return () => {
      putMethod(db, set.id, { ...row, status: 'completed' }, []);
      addEpisode(db, episode);
    };
  });
