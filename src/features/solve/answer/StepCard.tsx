/*
 * Draws one card of an answer, whose `state` comes from the viewer: collapsed, dimmed because
 * another card is open, or focused. A press on the card or on its icon calls `onToggle`, and
 * nothing changes here until the new state comes back as a prop. Becoming focused raises the card,
 * lets the explanation appear and has the conversation scroll to it.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useScrollIntoView, type ScrollRef } from '@/features/solve/answer/scrollIntoView';
import { GUTTER } from '@/features/solve/answer/SectionHeading';
import { SlidingView } from '@/platform/view/SlidingView';
import { IconButton } from '@/ui/controls/IconButton';
import { Pressable } from '@/ui/controls/Pressable';
import { Appear } from '@/ui/feedback/Appear';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { SolveContent } from '@/ui/richText/SolveContent';
import { themedStyles } from '@/ui/theme/themedStyles';
import { SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** The look of everything that stands back while a card is open. */
export const DIMMED = { opacity: 0.45 };

type Props = {
  label: string;
  /** The title as a screen reader says it. */
  name: string;
  /**
   * Mounted while the card is focused; if blank, the card opens with its title alone.
   */
  explanation: string;
  state: 'collapsed' | 'dimmed' | 'focused';
  onToggle: () => void;
  parentScrollRef?: ScrollRef;
  /** The title. */
  children: ReactNode;
};

export function StepCard({ label, name, explanation, state, onToggle, parentScrollRef, children }: Props) {
  const styles = useStyles();
  const { fgMuted } = useThemeColors();
  const translate = useTranslate();
  const isFocused = state === 'focused';
  // Goes on the pressable, so the whole card with its explanation is measured. Closing the card
  // within 150 ms cancels the scroll, and without a `parentScrollRef` there is none.
  const card = useScrollIntoView(isFocused, parentScrollRef);

  // The open card is lifted by `zIndex`, or the next one, drawn later, could cover its shadow. The
  // icon is labelled with the step's name while closed, so that a screen reader can tell the
  // buttons apart, and with 'Close' once open.
  return (
    <SlidingView duration={280} style={isFocused && styles.above}>
      <View style={styles.divider} />
      {/* It holds key terms and formulas that scroll, so for keyboards and screen readers the icon is the button. */}
      <Pressable
        ref={card}
        ph-label={label}
        ph-no-capture
        role="none"
        accessible={false}
        tabIndex={-1}
        onPress={onToggle}
        style={[styles.card, isFocused && styles.raised]}
      >
        <View style={[styles.head, state === 'dimmed' && DIMMED]}>
          <View style={styles.title}>{children}</View>
          <IconButton
            ph-label={isFocused ? 'solve.step_viewer.close_step_button' : undefined}
            aria-label={isFocused ? translate('Close') : name}
            aria-expanded={isFocused}
            hitSlop={2}
            onPress={onToggle}
            style={styles.toggle}
          >
            <KestovaIcon
              name={isFocused ? 'close' : 'chevron-down'}
              size={isFocused ? ICON_SIZE.control : ICON_SIZE.small}
              color={fgMuted}
            />
          </IconButton>
        </View>
        {isFocused && explanation.trim() !== '' && (
          <Appear delay={100} duration={200} style={styles.explanation}>
            <SolveContent content={explanation} />
          </Appear>
        )}
      </Pressable>
    </SlidingView>
  );
}

/**
 * The negative margin of `toggle` moves the button into the card's side padding, which leaves the
 * title more width.
 */
const useStyles = themedStyles((colors) => ({
  above: { zIndex: 1 },
  divider: { height: 1, backgroundColor: colors.isDark ? '#1A1A1A' : '#CFCFCF' },
  card: { paddingHorizontal: GUTTER, paddingVertical: SPACE.sm, outlineStyle: 'solid', outlineWidth: 0 },
  raised: { backgroundColor: colors.surfaceCard, boxShadow: '0 4px 16px rgba(0, 0, 0, 0.14)' },
  head: { flexDirection: 'row', gap: SPACE.xs },
  title: { flex: 1, justifyContent: 'center', paddingVertical: SPACE.sm },
  toggle: { marginEnd: -SPACE.md },
  explanation: { paddingTop: SPACE.xs, paddingBottom: SPACE.md },
}));
