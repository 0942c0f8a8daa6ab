import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { Flashcard } from '@/contract/models/studyItems';
import { trackStudyEvent } from '@/features/library/model/studyEvents';
import { FlashcardScreenSkeleton } from '@/features/study/flashcards/FlashcardScreenSkeleton';
import { FlipCard } from '@/features/study/flashcards/FlipCard';
import { useCardSlide } from '@/features/study/flashcards/useCardSlide';
import { ArrowNavigation } from '@/features/study/kit/ArrowNavigation';
import { StatusTracker } from '@/features/study/kit/StatusTracker';
import { StudyMode } from '@/features/study/session/StudyMode';
import type { StudyModeProps } from '@/features/study/session/studyModeProps';
import { useStateFor } from '@/features/study/session/useStateFor';
import { useStudySession, type StudySession } from '@/features/study/session/useStudySession';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { SPACE } from '@/ui/theme/tokens';

const DEBOUNCE_MS = 60;
/** `turnedAt` is when the back came up, and null while the front is. */
const UNTOUCHED = { turnedAt: null as number | null, wasFlipped: false };

type Props = StudyModeProps & { onFlashcardsLoaded?: (flashcards: Flashcard[]) => void };

export function FlashCardScreen({ onFlashcardsLoaded, ...props }: Props) {
  const session = useStudySession('flashcards', props, onFlashcardsLoaded);

  return (
    <StudyMode session={session} navigation={props.navigation} skeleton={<FlashcardScreenSkeleton />}>
      {session.item && <Deck session={session} card={session.item} />}
    </StudyMode>
  );
}

/** Mounted for the length of a round. */
function Deck({ session, card }: { session: StudySession<'flashcards'>; card: Flashcard }) {
  const { studySet, position, visit } = session;
  const slide = useCardSlide(session);
  const [{ turnedAt, wasFlipped }, updateCard] = useStateFor(visit, UNTOUCHED);
  const [rated, setRated] = useState<string[]>([]);
  const lastActionAt = useRef(0);
  const where = { item_index: position, input_method: 'tap' };

  /** Catches the second tap that arrives before the slide is drawn. */
  function isDoubleTap() {
    const now = Date.now();
    if (Math.abs(now - lastActionAt.current) < DEBOUNCE_MS) return true;
    lastActionAt.current = now;
    return false;
  }

  function flip() {
    if (slide.isSliding) return;
    const showsBack = turnedAt === null;
    updateCard({ turnedAt: showsBack ? Date.now() : null, wasFlipped: true });
    trackStudyEvent('flashcard_flipped', studySet._id, { side: showsBack ? 'back' : 'front', ...where });
  }

  function rate(knewIt: boolean) {
    if (slide.isSliding || isDoubleTap()) return;
    trackStudyEvent('flashcard_rated', studySet._id, {
      rating: knewIt ? 'knew_it' : 'still_learning',
      ms_to_rate: turnedAt === null ? null : Date.now() - turnedAt,
      ...where,
    });
    setRated([...rated, card._id]);
    if (session.answer({ correct: knewIt }) === 'answered') slide.start(1, { followsRating: true });
  }

  function browse(step: 1 | -1) {
    if (slide.isSliding) return;
    void impactAsync(ImpactFeedbackStyle.Light);
    if (isDoubleTap()) return;
    if (step === 1 && !rated.includes(card._id)) session.recordSkip();
    slide.start(step);
  }

  return (
    <>
      <StatusTracker counts={slide.counts} currentStatus={slide.status} />
      <View style={styles.table}>
        <Animated.View
          key={visit}
          testID={slide.isSliding ? undefined : 'card-at-rest'}
          style={[styles.slot, slide.style]}
        >
          <FlipCard
            card={card}
            position={position}
            side={turnedAt === null ? 'front' : 'back'}
            offersFocus={wasFlipped || session.arrivalFocus !== null}
            onFlip={flip}
            onRate={rate}
          />
        </Animated.View>
      </View>
      <ArrowNavigation
        currentIndex={position}
        totalItems={session.total}
        onPrevious={() => browse(-1)}
        onNext={() => browse(1)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  table: { flex: 1, paddingTop: SPACE.sm, paddingBottom: SPACE.lg },
  slot: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
