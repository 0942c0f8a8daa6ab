import { useEffect, useEffectEvent, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { cubicBezier, useReducedMotion } from 'react-native-reanimated';
import type { StudyProgress } from '@/contract/models/progress';
import type { StudySession } from '@/features/study/session/useStudySession';
import { directionSign } from '@/ui/layout/direction';

const STAGE_MS = 120;
const EASE_OUT = cubicBezier(0.33, 1, 0.68, 1);

type Slide = {
  /** A card that follows a rating rests a while: a slow second tap on that would turn it. */
  stage: 'leaving' | 'arriving' | 'resting';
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

  const endStage = useEffectEvent((ended: Slide) => {
    // If other topics have brought another card in the meantime, that one stays.
    if (ended.stage === 'arriving') return setSlide(ended.followsRating ? { ...ended, stage: 'resting' } : null);
    if (ended.stage === 'resting' || ended.fromVisit !== session.visit) return setSlide(null);
    session.move(ended.step);
    setSlide({ ...ended, stage: 'arriving' });
  });
  useEffect(() => {
    if (!slide) return;
    const timer = setTimeout(() => endStage(slide), STAGE_MS);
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

  const isSliding = slide !== null && slide.stage !== 'resting';
  return {
    isSliding,
    isOver: slide === null,
    style: isSliding && styleFor(slide),
    counts: isSliding ? slide.counts : session.counts,
    status: slide?.stage === 'leaving' ? slide.status : session.item?.status,
    start: (step: 1 | -1, { followsRating = false } = {}) =>
      setSlide({
        stage: 'leaving',
        step,
        fromVisit: session.visit,
        counts: session.counts,
        status: session.item?.status,
        followsRating,
      }),
  };
}
