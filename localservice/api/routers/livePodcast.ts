import { materialOf, ownStudySet } from '../../library/studySets.ts';
import { LIVE_CONFIG } from '../../live/liveConfig.ts';
import { signedIn } from '../procedures.ts';

const { liveConfig, liveAvailability } = signedIn.studyMethods.podcast;

export const livePodcastProcedures = {
  liveConfig: liveConfig.handler(() => LIVE_CONFIG),

  liveAvailability: liveAvailability.handler(({ context: { db, user }, input }) => {
    const { id } = ownStudySet(db, user.id, input.id);
    return { available: materialOf(db, id) !== '', studySetId: id };
  }),
};
