import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { pollStudySet } from '@/features/library/data/pollStudySet';
import { studySetKey } from '@/features/library/data/queryKeys';
import { isStudySetReadingMaterial } from '@/features/library/model/generation';
import { readingFailureOf } from '@/features/studyset/addMethod/readingFailures';
import { api } from '@/service/api';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { useToast } from '@/ui/toasts/useToast';

/** Has the material read again, and waits for the outcome. Each poll also brings the cached set up to date. */
export function useExtractionRetry(id: string) {
  const cache = useQueryClient();
  const translate = useTranslate();
  const { showToast } = useToast();
  const [phase, setPhase] = useState<'idle' | 'asking' | 'polling'>('idle');

  const tell = ({ title, text }: { title: MessageKey; text: MessageKey }) =>
    showToast({ type: 'error', title: translate(title), message: translate(text) });
  const tellFailedAgain = useEffectEvent((set: StudySet) => tell(readingFailureOf(set)));

  useEffect(() => {
    if (phase !== 'polling') return;
    return pollStudySet(cache, id, {
      isDueNow: true,
      onFailure: (error) => console.error('Error polling status:', error),
      onRead(set) {
        if (isStudySetReadingMaterial(set)) return;
        setPhase('idle');
        if (set.generationStatus === 'failed') tellFailedAgain(set);
      },
    });
  }, [cache, id, phase]);

  function retry() {
    void impactAsync(ImpactFeedbackStyle.Medium);
    setPhase('asking');
    api.studySets.retryExtraction({ id }).then(
      async () => {
        // A read that began before would report the old failure.
        await cache.cancelQueries({ queryKey: studySetKey(id) });
        setPhase('polling');
      },
      (error) => {
        console.error('Error retrying extraction:', error);
        setPhase('idle');
        tell({ title: 'Retry Failed', text: 'Failed to retry. Please try again.' });
      },
    );
  }

  return { isRetrying: phase !== 'idle', retry };
}
