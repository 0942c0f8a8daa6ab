import { StackActions } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import { rootRoutes } from '@/core/navigation/removeRootRoute';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import type { RootStackParams } from '@/core/navigation/routes';
import { useAudioPlayback } from '@/features/audio/playback/AudioPlaybackProvider';
import { SOLVE_AUDIO_STUDY_SET_ID, tabOfSource } from '@/features/audio/playback/audioSource';
import { findListedStudySet } from '@/features/library/data/studySetPages';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

/** What lies on top of the set's own screen. Undefined when that isn't open. */
function routesAbove(id: string) {
  const routes = rootRoutes();
  const place = routes.findLastIndex(
    ({ name, params }) => name === 'StudySet' && (params as RootStackParams['StudySet']).studySetData._id === id,
  );
  return place < 0 ? undefined : routes.slice(place + 1);
}

/** Answers the way to the screen whose audio plays. It asks the service for nothing, so that it leads there offline too. */
export function useOpenSource() {
  const cache = useQueryClient();
  const { activeSource, switchToTab } = useAudioPlayback();

  return () => {
    if (!activeSource) return;
    void impactAsync(ImpactFeedbackStyle.Light);
    const { studySetId: id } = activeSource;
    if (id === SOLVE_AUDIO_STUDY_SET_ID)
      return rootNavigationRef.navigate('MainApp', { screen: 'SubjectSolver' }, { pop: true });

    const initialTab = tabOfSource(activeSource);
    const above = routesAbove(id);
    if (above) {
      if (above.length > 0) rootNavigationRef.dispatch(StackActions.pop(above.length));
      switchToTab(id, initialTab);
      return;
    }
    const studySetData = findListedStudySet(cache, id) ?? activeSource.studySet;
    if (studySetData) rootNavigationRef.dispatch(StackActions.push('StudySet', { studySetData, initialTab }));
  };
}
