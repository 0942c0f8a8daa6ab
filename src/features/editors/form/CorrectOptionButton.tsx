import { Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import type { FormPlace } from '@/features/editors/form/formRules';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';

type Props = { place: FormPlace; index: number; name: string; selected: boolean; onPress: () => void };

/** Marks an option as the correct one: a box with a tick in the add sheet, the option's number in a card. */
export function CorrectOptionButton({ place, index, name, selected, onPress }: Props) {
  const styles = useStyles();
  const isInSheet = place === 'sheet';

  return (
    <Pressable
      ph-label={isInSheet ? 'study_set.edit.correct_option' : 'study_set.edit_item_card.correct_option'}
      {...analyticsContext({ ...(isInSheet && { method: 'quiz', sheet: 'add' }), option_index: index })}
      role="radio"
      aria-label={name}
      aria-checked={selected}
      onPress={onPress}
      style={styles.target}
    >
      <View style={[styles.box, isInSheet && styles.sheetBox, selected && styles.selected]}>
        {isInSheet ? (
          selected && <KestovaIcon name="correct" size={ICON_SIZE.small} />
        ) : (
          <Text style={[styles.number, selected && styles.selectedNumber]}>{index + 1}</Text>
        )}
      </View>
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  target: {
    minWidth: MIN_TOUCH_SIZE,
    height: 48,
    justifyContent: 'center',
    borderRadius: RADIUS.sm,
    outlineOffset: -2,
  },
  box: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.sm,
    borderWidth: 2,
    borderColor: colors.grey1,
    backgroundColor: colors.light,
  },
  sheetBox: { width: 28, height: 28, borderColor: colors.lineStrong },
  selected: { borderColor: colors.correctBorder, backgroundColor: colors.correctBackground },
  number: { fontSize: FONT_SIZE.label, fontWeight: '600', color: colors.grey3 },
  selectedNumber: { color: colors.correctDark },
}));
