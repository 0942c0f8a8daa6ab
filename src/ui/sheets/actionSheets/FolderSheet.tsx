import { StyleSheet, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { DEFAULT_FOLDER_COLOR, FOLDER_COLORS, MAX_FOLDER_NAME_LENGTH, type FolderColor } from '@/contract/constants';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useUnsentState } from '@/core/unsentTexts';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Pressable } from '@/ui/controls/Pressable';
import { FolderGlyph } from '@/ui/folders/FolderGlyph';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import {
  SheetBody,
  SheetCancelButton,
  SheetError,
  SheetTextInput,
  SheetTitle,
} from '@/ui/sheets/actionSheets/sheetParts';
import { useSheetOperation } from '@/ui/sheets/actionSheets/useSheetOperation';
import type { SheetProps } from '@/ui/sheets/modalTypes';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';
import { ON_FILL } from '@/ui/theme/palette';
import { MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const COLOR_NAMES: Record<FolderColor, MessageKey> = {
  '#6B7280': 'Grey',
  '#FF8E53': 'Orange',
  '#FFD93D': 'Yellow',
  '#6BCF7F': 'Green',
  '#4ECDC4': 'Teal',
  '#45B7D1': 'Sky',
  '#6C5CE7': 'Indigo',
  '#FF85F9': 'Pink',
  '#FF8A95': 'Rose',
  '#FF6B6B': 'Coral',
  '#74B9FF': 'Blue',
  '#81ECEC': 'Mint',
};

const COLOR_ROWS = [FOLDER_COLORS.slice(0, 6), FOLDER_COLORS.slice(6)];

const CREATING = { title: 'Create New Folder', button: 'Create Folder', busy: 'Creating...', icon: 'add' } as const;
const EDITING = { title: 'Edit Folder', button: 'Save Changes', busy: 'Saving...', icon: 'pen-edit' } as const;

export function FolderSheet({ folder, onSubmit, analyticsId, onClose }: SheetProps<'folder'>) {
  const translate = useTranslate();
  const sheet = useSheetStyles();
  const [{ text, color }, change] = useUnsentState(`folder ${folder?.id ?? 'new'}`, {
    text: folder?.name ?? '',
    color: folder?.color ?? DEFAULT_FOLDER_COLOR,
  });
  const { isRunning, hasFailed, run } = useSheetOperation('ERROR - Error saving folder:', onClose);
  const mode = folder ? EDITING : CREATING;
  const name = text.trim();
  const isUnchanged = name === folder?.name && color === folder.color;

  return (
    <SheetBody>
      <View style={sheet.icon}>
        <FolderGlyph color={color} size={ICON_SIZE.feature} />
      </View>
      <SheetTitle>{translate(mode.title)}</SheetTitle>
      <SheetTextInput
        aria-label={translate('Folder Name')}
        placeholder={translate('Enter folder name...')}
        value={text}
        onChangeText={(typed) => change({ text: typed, color })}
        maxLength={MAX_FOLDER_NAME_LENGTH}
        autoFocus={!folder}
      />
      <View role="radiogroup" style={styles.colors}>
        {COLOR_ROWS.map((row) => (
          <View key={row[0]} style={styles.colorRow}>
            {row.map((option) => (
              <Pressable
                key={option}
                ph-label={analyticsLabel(analyticsId, 'color_option')}
                {...analyticsContext({ option })}
                role="radio"
                aria-label={translate(COLOR_NAMES[option])}
                aria-checked={option === color}
                disabled={isRunning}
                onPress={() => change({ text, color: option })}
                style={[styles.ring, option === color && { borderColor: option }]}
              >
                <View style={[styles.swatch, { backgroundColor: option }]}>
                  {option === color && (
                    <KestovaIcon name="done" tone="on-color" color={ON_FILL} size={ICON_SIZE.small} />
                  )}
                </View>
              </Pressable>
            ))}
          </View>
        ))}
      </View>
      {hasFailed && <SheetError message="Couldn't save this folder. Try again." />}
      <BevelButton
        ph-label={analyticsLabel(analyticsId, 'save_button')}
        icon={isRunning ? undefined : mode.icon}
        label={translate(isRunning ? mode.busy : mode.button)}
        disabled={isRunning || name === '' || isUnchanged}
        onPress={() => run(() => onSubmit(name, color))}
        style={sheet.primary}
      />
      <SheetCancelButton analyticsId={analyticsId} disabled={isRunning} onPress={onClose} />
    </SheetBody>
  );
}

const styles = StyleSheet.create({
  colors: { width: '100%', maxWidth: 380, alignSelf: 'center', gap: SPACE.sm, marginTop: SPACE.xs },
  colorRow: { flexDirection: 'row', justifyContent: 'space-between' },
  ring: {
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    padding: SPACE.xxs,
    borderRadius: RADIUS.pill,
    borderWidth: 2,
    borderColor: 'transparent',
  },
  swatch: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.pill },
});
