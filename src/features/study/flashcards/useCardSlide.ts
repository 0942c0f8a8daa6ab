import { useEffect, useEffectEvent, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { cubicBezier, useReducedMotion } from 'react-native-reanimated';
import type { StudyProgress } from '@/contract/models/progress';
import { useCoverLastTap } from '@/features/study/kit/DoubleTapCover';
import type { StudySession } from '@/features/study/session/useStudySession';
import { directionSign } from '@/ui/layout/direction';

const STAGE_MS = 120;
const EASE_OUT = cubicBezier(0.33, 1, 0.68, 1);

type Slide = {
  stage: 'leaving' | 'arriving';
  startedAt: number;
  step: 1 | -1;
  fromVisit: string;
  /** The tracker as it stood when the slide began. */
  counts: StudyProgress;
  status: string | undefined;
  followsRating: boolean;
};

/** Slides the card on screen out and its neighbour in. The tracker changes only when that one has arrived. */
export function useCardSlide(session: StudySession<'flashcards'>) {
  const windowWidth = useWindowDimensions().width;
  const isMotionReduced = useReducedMotion();
  const [slide, setSlide] = useState<Slide | null>(null);
  const coverLastTap = useCoverLastTap();

  const endStage = useEffectEvent((ended: Slide) => {
    // If other topics have brought another card in the meantime, that one stays.
    if (ended.stage === 'arriving' || ended.fromVisit !== session.visit) return setSlide(null);
    // A second tap on the rating would turn the next card.
    if (ended.followsRating) coverLastTap();
    session.move(ended.step);
    setSlide({ ...ended, stage: 'arriving' });
  });
  useEffect(() => {
    if (!slide) return;
    // Counted from the start, so that slow drawing doesn't add up: until the end the card takes no taps.
    const endsAt = slide.startedAt + (slide.stage === 'leaving' ? 1 : 2) * STAGE_MS;
    const timer = setTimeout(() => endStage(slide), endsAt - Date.now());
    return () => clearTimeout(timer);
  }, [slide]);

  function styleFor({ stage, step }: Slide) {
    const isLeaving = stage === 'leaving';
    const distance = isMotionReduced ? 0 : windowWidth * step * directionSign;
    const here = { opacity: 1, transform: [{ translateX: 0 }] };
    const away = { opacity: 0, transform: [{ translateX: isLeaving ? -distance : distance }] };
    return {
      animationName: isLeaving ? { from: here, to: away } : { from: away, to: here },
      animationDuration: STAGE_MS,
      animationTimingFunction: EASE_OUT,
      animationFillMode: 'both',
    } as const;
  }

  return {
    isSliding: slide !== null,
    style: slide && styleFor(slide),
    counts: slide?.counts ?? session.counts,
    status: slide?.stage === 'leaving' ? slide.status : session.item?.status,
    start: (step: 1 | -1, { followsRating = false } = {}) =>
      setSlide({
        stage: 'leaving',
        startedAt: Date.now(),
        step,
        fromVisit: session.visit,
        counts: session.counts,
        status: session.item?.status,
        followsRating,
      }),
  };
}
