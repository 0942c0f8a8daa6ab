import { useState, type ErrorInfo, type PropsWithChildren } from 'react';
import { reportError } from '@/core/errorLog/errorLog';
import type { MessagePart } from '@/core/localisation/formatMessage';
import type { MessageKey } from '@/core/localisation/translate';
import { useLanguage } from '@/core/localisation/useTranslate';
import { resetPodcast } from '@/features/audio/podcast/player/playerService';
import { PodcastNotice } from '@/features/audio/podcast/tab/PodcastNotice';
import { ErrorBoundary } from '@/ui/errors/ErrorBoundary';

const withoutTags = (parts: MessagePart[]): string =>
  parts.map((part) => (typeof part === 'string' ? part : withoutTags(part.parts))).join('');

function handleError(error: Error, { componentStack }: ErrorInfo) {
  reportError(error, { surface: 'AudioErrorBoundary', component_stack: componentStack });
  try {
    resetPodcast();
  } catch {
    // The player may be what is broken, and the retry view must show all the same.
  }
}

function AudioErrorFallback({ onRetry }: { onRetry: () => void }) {
  const { translateToParts } = useLanguage();
  const text = (key: MessageKey) => withoutTags(translateToParts(key));

  return (
    <PodcastNotice
      title={text('<0>Audio playback hit a snag</0>')}
      text={text('<0>We had trouble playing this podcast. Tap below to try again — your progress will be saved.</0>')}
      retry={{ label: text('<0>Retry</0>'), onPress: onRetry }}
    />
  );
}

/** Turns a failure while drawing into a view that offers to draw its children again from scratch. */
export function AudioErrorBoundary({ children }: PropsWithChildren) {
  const [attempt, setAttempt] = useState(0);
  const handleRetry = () => setAttempt(attempt + 1);

  return (
    <ErrorBoundary key={attempt} onError={handleError} fallback={<AudioErrorFallback onRetry={handleRetry} />}>
      {children}
    </ErrorBoundary>
  );
}
