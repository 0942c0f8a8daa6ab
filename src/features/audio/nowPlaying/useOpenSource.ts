import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { useOneAtATime } from '@/core/useOneAtATime';
import { useAudioPlayback } from '@/features/audio/playback/AudioPlaybackProvider';
import { SOLVE_AUDIO_STUDY_SET_ID, tabOfSource } from '@/features/audio/playback/audioSource';
import { useStudySetGone } from '@/features/library/data/useStudySetGone';
import { api } from '@/service/api';
import { isNotFoundError } from '@/service/errors';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

/** Answers the way to the screen whose audio plays. */
export function useOpenSource() {
  const { activeSource, switchToTab } = useAudioPlayback();
  const reportGone = useStudySetGone();

  const opening = useOneAtATime(async () => {
    if (!activeSource) return;
    void impactAsync(ImpactFeedbackStyle.Light);
    const { studySetId: id } = activeSource;
    if (id === SOLVE_AUDIO_STUDY_SET_ID)
      return rootNavigationRef.navigate('MainApp', { screen: 'SubjectSolver' }, { pop: true });

    const initialTab = tabOfSource(activeSource);
    if (switchToTab(id, initialTab)) return;
    await api.studySets
      .get({ id })
      .then((studySetData) => rootNavigationRef.navigate('StudySet', { studySetData, initialTab }))
      .catch((error) => {
        console.error('ERROR - opening the playing study set:', error);
        // Its screen has the only pause button, so it must stop by itself.
        if (isNotFoundError(error)) reportGone(id);
      });
  });

  return () => void opening.start();
}
