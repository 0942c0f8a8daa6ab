import { useState, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useDerivedValue } from 'react-native-reanimated';
import { msg, type MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { cardLook, deckPosition, previewProgress } from '@/features/onboarding/intro/deck/deckMotion';
import { FlashcardPreview } from '@/features/onboarding/intro/deck/FlashcardPreview';
import { NotesPreview } from '@/features/onboarding/intro/deck/NotesPreview';
import { PodcastPreview } from '@/features/onboarding/intro/deck/PodcastPreview';
import { BORDER_WIDTH, DeckText, type PreviewProps } from '@/features/onboarding/intro/deck/previewParts';
import { QuizPreview } from '@/features/onboarding/intro/deck/QuizPreview';
import { useLoopClock } from '@/features/onboarding/intro/deck/useLoopClock';
import { CARD, DECK_HEIGHT, SOURCE_PILL, STACK_HEIGHT, STACK_STEP } from '@/features/onboarding/intro/deckSize';
import { FadeUp } from '@/features/onboarding/intro/FadeUp';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import type { ThemeColors } from '@/ui/theme/palette';
import { RADIUS } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const LOOP_MS = 10_000;
/** The flashcard lies in front and shows its answer. */
const STILL_MOMENT = 0.12;
const LIFT_DISTANCE = 44;

type Method = { icon: IconName; label: MessageKey; Preview: ComponentType<PreviewProps> };

const STUDY_METHODS: Method[] = [
  { icon: 'flashcards', label: msg('Flashcards'), Preview: FlashcardPreview },
  { icon: 'quiz', label: msg('Quiz'), Preview: QuizPreview },
  { icon: 'notes', label: msg('Notes'), Preview: NotesPreview },
  { icon: 'podcast', label: msg('Podcast'), Preview: PodcastPreview },
];

/** Shows what a file becomes. It fills its parent, and shrinks as a whole where that is lower than the deck. */
export function StudySetDeck() {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const clock = useLoopClock(LOOP_MS, STILL_MOMENT);
  const [room, setRoom] = useState(0);

  return (
    <View
      aria-hidden
      testID="study-set-deck"
      // A covered screen may be laid out at no size.
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height || room)}
      style={[StyleSheet.absoluteFill, styles.room]}
    >
      <FadeUp delay={200}>
        <View style={[styles.deck, { transform: [{ scale: Math.min(1, room / s(DECK_HEIGHT)) }] }]}>
          <SourcePill />
          <View style={styles.stack}>
            {STUDY_METHODS.map((method, index) => (
              <DeckCard key={method.icon} {...method} index={index} clock={clock} />
            ))}
          </View>
        </View>
      </FadeUp>
    </View>
  );
}

function SourcePill() {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const colors = useThemeColors();

  return (
    <View style={styles.pill}>
      <KestovaIcon name="pdf" size={s(ICON_SIZE.small)} />
      <DeckText numberOfLines={2} style={styles.pillText}>
        {translate('Lecture 4.pdf')}
      </DeckText>
      <KestovaIcon name="chevron-right" size={s(ICON_SIZE.inline)} color={colors.fgMuted} />
      <KestovaIcon name="study-sets" size={s(ICON_SIZE.small)} />
      <DeckText numberOfLines={2} style={styles.pillText}>
        {translate('Your study set')}
      </DeckText>
    </View>
  );
}

function DeckCard({ icon, label, Preview, index, clock }: Method & { index: number; clock: PreviewProps['clock'] }) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const stackStep = s(STACK_STEP);
  const liftDistance = s(LIFT_DISTANCE);

  // Both rest most of the time, and so do the styles that follow them.
  const position = useDerivedValue(() => deckPosition(clock.get()));
  const local = useDerivedValue(() => previewProgress(index, clock.get()));

  const place = useAnimatedStyle(() => {
    const { opacity, down, scale, zIndex } = cardLook(index, position.get(), stackStep, liftDistance);
    return { opacity, zIndex, transform: [{ translateY: down }, { scale }] };
  });

  return (
    <Animated.View testID={`deck-card-${icon}`} needsOffscreenAlphaCompositing style={[styles.card, place]}>
      <View style={styles.header}>
        <KestovaIcon name={icon} size={s(ICON_SIZE.control)} />
        <DeckText numberOfLines={1} style={styles.label}>
          {translate(label)}
        </DeckText>
      </View>
      <View style={styles.preview}>
        <Preview local={local} clock={clock} />
      </View>
    </Animated.View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    room: { justifyContent: 'center', pointerEvents: 'none', userSelect: 'none' },
    deck: { alignItems: 'center', gap: s(SOURCE_PILL.gap) },
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: s(6),
      maxWidth: '100%',
      minHeight: s(SOURCE_PILL.height),
      paddingHorizontal: s(14),
      borderRadius: RADIUS.pill,
      borderWidth: BORDER_WIDTH,
      borderColor: colors.line,
      backgroundColor: colors.surfaceCard,
    },
    // Tamil and Malayalam letters are too tall for tighter lines.
    pillText: { flexShrink: 1, fontSize: s(13), lineHeight: s(18), fontWeight: '700' },
    stack: { width: s(CARD.width), height: s(STACK_HEIGHT) },
    card: {
      position: 'absolute',
      width: s(CARD.width),
      height: s(CARD.height),
      padding: s(16),
      borderRadius: s(24),
      borderWidth: BORDER_WIDTH,
      boxShadow: `0 ${s(4)}px ${s(14)}px rgba(0, 0, 0, ${colors.isDark ? 0.4 : 0.05})`,
      transformOrigin: 'top',
      borderColor: colors.line,
      backgroundColor: colors.surfaceCard,
    },
    header: { flexDirection: 'row', alignItems: 'center', gap: s(8) },
    label: { flexShrink: 1, fontSize: s(16), fontWeight: '800' },
    preview: { flex: 1, justifyContent: 'center', paddingTop: s(6) },
  });
}
