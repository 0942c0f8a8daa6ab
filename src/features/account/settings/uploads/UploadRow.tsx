import { Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { useCardStyles } from '@/features/account/settings/layout/useCardStyles';
import { downloadUpload } from '@/features/account/settings/uploads/uploadActions';
import {
  formatDate,
  getFileName,
  splitFileName,
  type ListedUpload,
} from '@/features/account/settings/uploads/uploadFacts';
import { showAlert } from '@/platform/view/alert';
import { Pressable, type PressableProps } from '@/ui/controls/Pressable';
import { Spinner } from '@/ui/feedback/Spinner';
import { renderFileIcon } from '@/ui/files/fileCategories';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

export function UploadRow({ upload, onDelete }: { upload: ListedUpload; onDelete: () => Promise<void> }) {
  const styles = useStyles();
  const card = useCardStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const fileName = getFileName(upload.fileUrl);
  const date = formatDate(upload.createdAt);
  const context = analyticsContext({ upload_id: upload._id });
  const download = useOneAtATime(() => downloadUpload(upload));
  const deletion = useOneAtATime(onDelete);

  function confirmDeletion() {
    showAlert(translate('Delete Upload'), translate('Are you sure you want to delete "{fileName}"?', { fileName }), [
      { text: translate('Cancel'), style: 'cancel' },
      { text: translate('Delete'), style: 'destructive', onPress: deletion.start },
    ]);
  }

  return (
    <View style={[card.card, card.raised, styles.row]}>
      <View style={styles.iconBox}>{renderFileIcon(fileName, 22)}</View>
      <View style={card.texts}>
        <FileName name={fileName} />
        {!!date && <Text style={card.detail}>{date}</Text>}
      </View>
      <View style={styles.buttons}>
        <RowButton
          ph-label="settings.uploads.download_button"
          {...context}
          aria-label={`${translate('Share')}: ${fileName}`}
          icon="download-tray"
          isBusy={download.isRunning}
          busyColor={colors.grey3}
          onPress={() => void download.start()}
        />
        <RowButton
          ph-label="settings.uploads.delete_button"
          {...context}
          aria-label={`${translate('Delete')}: ${fileName}`}
          icon="trash"
          isBusy={deletion.isRunning}
          busyColor={colors.danger}
          onPress={confirmDeletion}
        />
      </View>
    </View>
  );
}

/** One line that loses its middle when it is too long. A browser can only cut a text's end, hence the two parts. */
function FileName({ name }: { name: string }) {
  const styles = useStyles();
  const { beginning, ending } = splitFileName(name);
  return (
    <View accessible style={styles.name}>
      <Text numberOfLines={1} style={[styles.nameText, styles.shrinking]}>
        {/* A plain blank at the end of a line takes no room. */}
        {beginning.replace(/ $/, '\u00A0')}
      </Text>
      <Text style={styles.nameText}>{ending}</Text>
    </View>
  );
}

type RowButtonProps = PressableProps & { icon: IconName; isBusy: boolean; busyColor: string };

function RowButton({ icon, isBusy, busyColor, ...props }: RowButtonProps) {
  const styles = useStyles();
  return (
    <Pressable
      {...props}
      disabled={isBusy}
      aria-busy={isBusy}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      {isBusy ? (
        <Spinner size={ICON_SIZE.control} color={busyColor} />
      ) : (
        <KestovaIcon name={icon} size={ICON_SIZE.control} />
      )}
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  row: { paddingStart: SPACE.md, paddingEnd: SPACE.sm },
  iconBox: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.md,
    backgroundColor: colors.surfaceSunken,
  },
  name: { flexDirection: 'row' },
  nameText: { fontSize: FONT_SIZE.body, fontWeight: '600', color: colors.fg },
  shrinking: { flexShrink: 1 },
  buttons: { flexDirection: 'row', marginStart: -SPACE.xs },
  button: {
    width: MIN_TOUCH_SIZE,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.md,
  },
  pressed: { backgroundColor: colors.lightPressed },
}));
