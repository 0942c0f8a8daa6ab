import { Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { msg } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { STUDY_METHOD_ICONS, studyMethodTint, type ShownStudyMethod } from '@/features/library/model/studyMethods';
import { useFitText } from '@/platform/view/fitText';
import { Pressable } from '@/ui/controls/Pressable';
import { Spinner } from '@/ui/feedback/Spinner';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_TEXT_GROWTH, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** In the order of the grid. */
export const CARD_LABELS = {
  notes: msg('Notes'),
  podcast: msg('Podcast'),
  flashcards: msg('Flashcards'),
  quiz: msg('Quiz'),
  writtenTests: msg('Written'),
  fillInTheBlank: msg('Fill in the Blank'),
  personalTutor: msg('Tutor'),
} satisfies Record<ShownStudyMethod, string>;

const FAILED = '#DC3545';

export type CardState = 'generating' | 'failed' | 'added' | 'available';

export const isSelectable = (state: CardState) => state === 'available' || state === 'failed';

type Props = {
  method: ShownStudyMethod;
  state: CardState;
  isSelected: boolean;
  areOptionsOpen: boolean;
  onToggle: () => void;
  onToggleOptions: () => void;
};

export function MethodCard({ method, state, isSelected, areOptionsOpen, onToggle, onToggleOptions }: Props) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const label = translate(CARD_LABELS[method]);
  const fitted = useFitText(label, 0.75);
  const look = isSelected && state !== 'generating' ? 'selected' : state;
  const tileColor = {
    available: studyMethodTint(method, colors),
    generating: studyMethodTint(method, colors),
    selected: 'transparent',
    added: colors.grey1,
    failed: withAlpha(FAILED, 0.15),
  }[look];

  return (
    <View style={styles.cell}>
      <Pressable
        ph-label="study_methods.add_method.method_option"
        {...analyticsContext({ method, state, turned_on: !isSelected })}
        role="checkbox"
        aria-checked={isSelected || state === 'added'}
        aria-busy={state === 'generating'}
        disabled={!isSelectable(state)}
        onPress={() => onToggle()}
        style={[styles.card, look !== 'available' && styles[look]]}
      >
        <View style={[styles.tile, { backgroundColor: tileColor }]}>
          {state === 'generating' ? (
            <Spinner size={ICON_SIZE.row} color={colors.blue} />
          ) : (
            <KestovaIcon name={STUDY_METHOD_ICONS[method]} size={ICON_SIZE.row} />
          )}
        </View>
        <Text
          {...fitted}
          maxFontSizeMultiplier={MAX_TEXT_GROWTH}
          style={[styles.label, look === 'added' && styles.addedLabel, look === 'failed' && styles.failedLabel]}
        >
          {label}
        </Text>
        {state === 'added' && (
          <View style={styles.corner}>
            <KestovaIcon name="done" size={ICON_SIZE.inline} />
          </View>
        )}
      </Pressable>
      {look === 'selected' && (
        <Pressable
          ph-label="study_methods.add_method.options_button"
          aria-label={`${label} ${translate('Options')}`}
          aria-expanded={areOptionsOpen}
          onPress={() => onToggleOptions()}
          style={styles.corner}
        >
          <View style={[styles.optionsDisc, areOptionsOpen && styles.openDisc]}>
            <KestovaIcon name="preferences" size={ICON_SIZE.inline} />
          </View>
        </Pressable>
      )}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  cell: { flexGrow: 1, flexBasis: '45%', minWidth: 0 },
  card: {
    gap: SPACE.xs,
    paddingHorizontal: SPACE.md,
    paddingVertical: 10,
    borderWidth: 2,
    borderRadius: RADIUS.lg,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  selected: { borderColor: colors.primary, backgroundColor: colors.darkSecondary },
  added: { opacity: 0.5, backgroundColor: colors.grey2 },
  generating: { opacity: 0.7 },
  failed: { borderColor: FAILED, backgroundColor: withAlpha(FAILED, 0.08) },
  tile: { width: 44, height: 44, borderRadius: RADIUS.md, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: FONT_SIZE.body, textAlign: textAlignStart, fontWeight: '600', color: colors.fg },
  addedLabel: { color: colors.grey3 },
  failedLabel: { color: colors.dangerText },
  corner: {
    position: 'absolute',
    top: SPACE.xs,
    end: SPACE.xs,
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  optionsDisc: {
    padding: 6,
    borderWidth: 1,
    borderRadius: RADIUS.pill,
    borderColor: colors.lineStrong,
    backgroundColor: colors.surfaceCard,
  },
  openDisc: { borderColor: colors.primary },
}));
