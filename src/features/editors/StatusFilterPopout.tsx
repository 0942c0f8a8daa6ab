import { Text } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { STUDY_STATUSES, type StudyStatus } from '@/contract/constants';
import { useTranslate } from '@/core/localisation/useTranslate';
import { CheckCircle } from '@/features/editors/CheckCircle';
import { stageColours } from '@/features/library/card/stageColours';
import { Pressable } from '@/ui/controls/Pressable';
import { SheetBody } from '@/ui/sheets/actionSheets/sheetParts';
import { NativeSheet } from '@/ui/sheets/NativeSheet';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';
import { useTranslatedStatus } from '@/ui/text/labels';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = {
  visible: boolean;
  selectedFilters: readonly StudyStatus[];
  onToggleFilter: (status: StudyStatus) => void;
  onClose: () => void;
};

export function StatusFilterPopout({ visible, selectedFilters, onToggleFilter, onClose }: Props) {
  const translate = useTranslate();
  const nameOf = useTranslatedStatus();
  const sheet = useSheetStyles();
  const styles = useStyles();
  const stages = stageColours(useThemeColors());

  return (
    <NativeSheet visible={visible} onDismiss={onClose}>
      <SheetBody>
        <Text role="heading" style={[sheet.title, styles.title]}>
          {translate('Filter by status')}
        </Text>
        {STUDY_STATUSES.map((status) => {
          const isChecked = selectedFilters.includes(status);
          return (
            <Pressable
              key={status}
              ph-label="study_set.status_filter.status_option"
              {...analyticsContext({ option: status, turned_on: !isChecked })}
              role="checkbox"
              aria-checked={isChecked}
              onPress={() => onToggleFilter(status)}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              <CheckCircle isChecked={isChecked} color={stages[status].fill} />
              <Text style={[styles.label, { color: stages[status].text }]}>{nameOf(status)}</Text>
            </Pressable>
          );
        })}
        <Pressable
          ph-label="study_set.status_filter.done_button"
          hitSlop={SPACE.sm}
          onPress={onClose}
          style={({ pressed }) => [styles.done, pressed && styles.pressed]}
        >
          <Text style={sheet.secondary}>{translate('Done')}</Text>
        </Pressable>
      </SheetBody>
    </NativeSheet>
  );
}

const useStyles = themedStyles((colors) => ({
  title: { textAlign: 'left' },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.lg,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  label: { flexShrink: 1, fontSize: FONT_SIZE.control, fontWeight: '600' },
  done: { minHeight: MIN_TOUCH_SIZE, justifyContent: 'center', borderRadius: RADIUS.pill },
  pressed: { opacity: 0.7 },
}));
