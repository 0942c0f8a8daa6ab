import { speakableKeyPoints } from '../../../student/library/keyPoints.ts';
import { materialOf, ownStudySet } from '../../../student/library/studySets.ts';
import { LIVE_CONFIG } from '../../../student/live/liveConfig.ts';
import { whyNotYet } from '../../../student/live/readiness.ts';
import { signedIn } from '../procedures.ts';

const { liveConfig, liveAvailability } = signedIn.studyMethods.podcast;

export const livePodcastProcedures = {
  liveConfig: liveConfig.handler(() => LIVE_CONFIG),

  liveAvailability: liveAvailability.handler(async ({ context: { db, service, user }, input }) => {
    const set = ownStudySet(db, user.id, input.id);
    const { id } = set;
    if (materialOf(db, id) === '') return { available: false, studySetId: id };
    const reason = await whyNotYet(service, async () => (await speakableKeyPoints(db, set)).language);
    return { available: !reason, studySetId: id, reason };
  }),
};
