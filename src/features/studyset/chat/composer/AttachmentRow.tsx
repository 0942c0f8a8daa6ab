import { View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { Attachment } from '@/features/studyset/chat/composer/attachments';
import { Picture } from '@/platform/media/Picture';
import { IconButton } from '@/ui/controls/IconButton';
import { Spinner } from '@/ui/feedback/Spinner';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { RADIUS, SPACE } from '@/ui/theme/tokens';

type Props = { attachments: Attachment[]; onRemove: (id: string) => void };

export function AttachmentRow({ attachments, onRemove }: Props) {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <View style={styles.row}>
      {attachments.map(({ id, uri, fileUrl }, index) => (
        <View key={id} aria-busy={!fileUrl}>
          <Picture
            source={{ uri }}
            accessibilityLabel={translate('Image {number}', { number: index + 1 })}
            style={[styles.thumbnail, !fileUrl && styles.uploading]}
          />
          {!fileUrl && (
            <View style={styles.spinner}>
              <Spinner size={14} thickness={2} />
            </View>
          )}
          <IconButton
            ph-label="tutor.chat_sheet.remove_attachment_button"
            aria-label={translate('Remove image')}
            onPress={() => onRemove(id)}
            style={styles.remove}
          >
            <View style={styles.patch}>
              <KestovaIcon name="close" size={12} color={ON_FILL} />
            </View>
          </IconButton>
        </View>
      ))}
    </View>
  );
}

const CENTRED = { alignItems: 'center', justifyContent: 'center' } as const;

const useStyles = themedStyles((colors) => ({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.md },
  thumbnail: { width: 56, height: 56, borderRadius: 10, backgroundColor: colors.line },
  uploading: { opacity: 0.5 },
  spinner: { ...CENTRED, position: 'absolute', inset: 0 },
  remove: { position: 'absolute', top: -SPACE.lg, end: -SPACE.lg },
  patch: { ...CENTRED, width: 20, height: 20, borderRadius: RADIUS.pill, backgroundColor: 'rgba(0, 0, 0, 0.75)' },
}));
