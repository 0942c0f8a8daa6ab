import { useImperativeHandle, useState, type Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import type { SelectOption } from '@/ui/sheets/modalTypes';
import { useModalActions } from '@/ui/sheets/useModal';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** Lets the row around a select open its sheet. */
export type SelectHandle = { openModal: () => void };

type Props = {
  options: readonly SelectOption[];
  selectedOption: SelectOption;
  onOptionChange: (option: SelectOption) => void;
  title: string;
  searchable?: boolean;
  analyticsId?: string;
  ref?: Ref<SelectHandle>;
};

/** Shows the chosen option, and the others in a sheet. Short of room it drops the flag, then cuts the label. */
export function SettingSelect({
  options,
  selectedOption: { id, label, flag },
  onOptionChange,
  title,
  searchable = false,
  analyticsId,
  ref,
}: Props) {
  const styles = useStyles();
  const { showModal } = useModalActions();
  const [rowWidth, setRowWidth] = useState(0);
  const [neededWidth, setNeededWidth] = useState(0);
  const hasRoomForFlag = neededWidth === 0 || rowWidth + 1 >= neededWidth;

  function openModal() {
    showModal('select', { title, options, selectedId: id, onSelect: onOptionChange, searchable, analyticsId });
  }
  useImperativeHandle(ref, () => ({ openModal }));

  return (
    <Pressable
      ph-label={analyticsLabel(analyticsId, 'select_button')}
      aria-label={`${title}: ${label}`}
      onPress={openModal}
      onLayout={({ nativeEvent }) => setRowWidth(nativeEvent.layout.width)}
      style={[styles.value, styles.row]}
    >
      {!!flag && (
        <View aria-hidden style={[StyleSheet.absoluteFill, styles.unseen]}>
          <View style={styles.boundless}>
            <View style={styles.value} onLayout={({ nativeEvent }) => setNeededWidth(nativeEvent.layout.width)}>
              <Value label={label} flag={flag} />
            </View>
          </View>
        </View>
      )}
      <Value label={label} flag={hasRoomForFlag ? flag : undefined} />
    </Pressable>
  );
}

function Value({ label, flag }: Pick<SelectOption, 'label' | 'flag'>) {
  const styles = useStyles();
  const colors = useThemeColors();
  return (
    <>
      {!!flag && <Text style={styles.flag}>{flag}</Text>}
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      <KestovaIcon name="chevron-down" size={ICON_SIZE.small} color={colors.fgMuted} />
    </>
  );
}

const useStyles = themedStyles((colors) => ({
  row: { minHeight: MIN_TOUCH_SIZE, justifyContent: 'flex-end', borderRadius: RADIUS.sm },
  value: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  flag: { fontSize: FONT_SIZE.heading, color: colors.fg },
  label: { flexShrink: 1, fontSize: FONT_SIZE.body, fontWeight: '500', color: colors.fgMuted },
  // An unseen copy of the value, given all the room it wants, tells how much that is.
  unseen: { opacity: 0, overflow: 'hidden', pointerEvents: 'none' },
  boundless: { width: 1000, alignItems: 'flex-start' },
}));
