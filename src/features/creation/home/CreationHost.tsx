import { useEffect, useEffectEvent, useState } from 'react';
import { translate } from '@/core/localisation/translate';
import { useHasRecording } from '@/features/audio/recording/RecordingProvider';
import type { CreationFlowsProps, CreationRequest } from '@/features/creation/flows/CreationFlows';
import { useShareIntent } from '@/features/creation/sharedIn/ShareIntentProvider';
import { useStudySetCreation } from '@/features/creation/StudySetCreationProvider';
import { lazyCode } from '@/ui/loading/lazyCode';
import { RootPortal } from '@/ui/portal/RootPortal';
import { useToast } from '@/ui/toasts/useToast';

const RETRY_MS = 3000;

const useFlowsCode = lazyCode(async () => (await import('@/features/creation/flows/CreationFlows')).CreationFlows);

type Props = {
  shownFolderId: string | undefined;
  /** A browser opens a picker only just after a tap, so the code is fetched while the user still chooses. */
  isCreationLikely: boolean;
};

/** Answers the creation context, above all screens. The flows' code is fetched when it is first needed. */
export function CreationHost({ shownFolderId, isCreationLikely }: Props) {
  const { registerHandlers } = useStudySetCreation();
  const { pendingShare } = useShareIntent();
  const hasRecording = useHasRecording();
  const { showToast } = useToast();
  const [request, setRequest] = useState<CreationRequest | null>(null);

  useEffect(() => {
    registerHandlers({
      startMethod: (way, folderId) => setRequest({ way, folderId }),
      startFromText: (text) => setRequest({ way: 'pasteText', text }),
      submitTopic: (text, folderId) => setRequest({ way: 'topic', text, folderId }),
    });
    return () => registerHandlers(null);
  }, [registerHandlers]);

  const [isNeeded, setIsNeeded] = useState(false);
  if (!isNeeded && (isCreationLikely || request || pendingShare || hasRecording)) setIsNeeded(true);

  function giveUpRequest() {
    setRequest(null);
    showToast({ type: 'error', title: translate('Something went wrong. Please try again.') });
  }

  return (
    <RootPortal id="study-set-creation-overlays">
      {isNeeded && <LazyFlows request={request} shownFolderId={shownFolderId} onUnavailable={giveUpRequest} />}
    </RootPortal>
  );
}

function LazyFlows({ onUnavailable, ...props }: CreationFlowsProps & { onUnavailable: () => void }) {
  const flows = useFlowsCode();
  const { request } = props;

  // Each request gets a fresh try at code that has failed to load, and is given up when that fails too.
  const retry = useEffectEvent(() => flows.status === 'failed' && flows.retry());
  const giveUp = useEffectEvent(() => request && onUnavailable());
  useEffect(() => void (request && retry()), [request]);
  useEffect(() => void (flows.status === 'failed' && giveUp()), [flows]);

  // A recording's pill is in that code, and nothing else leads to the recording.
  const hasRecording = useHasRecording();
  useEffect(() => {
    if (!hasRecording || flows.status !== 'failed') return;
    const timer = setTimeout(flows.retry, RETRY_MS);
    return () => clearTimeout(timer);
  }, [hasRecording, flows]);

  return flows.status === 'ready' ? <flows.code {...props} /> : null;
}
