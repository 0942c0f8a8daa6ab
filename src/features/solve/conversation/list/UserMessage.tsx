import { StyleSheet, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { SolveChatMessage } from '@/features/solve/model';
import { getSubjectTheme } from '@/features/solve/subjects/subjects';
import { Picture } from '@/platform/media/Picture';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { useTranslatedSubject } from '@/ui/text/labels';
import { ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Props = { message: SolveChatMessage; subject: string; onPreviewImage: (uri: string) => void };

export function UserMessage({ message: { content, imageUris = [] }, subject, onPreviewImage }: Props) {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <View {...withControlAttributes({ 'ph-no-capture': true })} style={styles.message}>
      {imageUris.length > 0 && (
        <View style={styles.photos}>
          {imageUris.map((uri, position) => (
            <Pressable
              key={position}
              ph-label="solve.chat.photo_button"
              aria-label={translate('Image {number}', { number: position + 1 })}
              onPress={() => onPreviewImage(uri)}
              style={[styles.photo, { height: imageUris.length > 1 ? 140 : 200 }]}
            >
              <Picture source={{ uri }} style={StyleSheet.absoluteFill} />
            </Pressable>
          ))}
          <SolveSubjectBadge subject={subject} />
        </View>
      )}
      {content !== '' && (
        <View style={styles.bubble}>
          <Text style={styles.text}>{content}</Text>
        </View>
      )}
    </View>
  );
}

function SolveSubjectBadge({ subject }: { subject: string }) {
  const styles = useStyles();
  const name = useTranslatedSubject()(subject);
  const { fill, icon } = getSubjectTheme(subject);

  return (
    <View style={[styles.badge, { backgroundColor: fill }]}>
      <KestovaIcon name={icon} size={ICON_SIZE.inline} tone="on-color" />
      <Text style={styles.badgeName}>{name}</Text>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  message: { gap: 6 },
  photos: { gap: SPACE.sm },
  photo: {
    overflow: 'hidden',
    borderRadius: RADIUS.lg,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.lineStrong,
    backgroundColor: colors.surfaceSunken,
  },
  badge: {
    position: 'absolute',
    top: SPACE.md,
    end: SPACE.md,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: RADIUS.pill,
    pointerEvents: 'none',
  },
  badgeName: {
    fontSize: FONT_SIZE.caption,
    fontWeight: '600',
    letterSpacing: 0.5,
    textTransform: 'uppercase',
    color: ON_FILL,
  },
  bubble: {
    alignSelf: 'flex-end',
    maxWidth: '80%',
    paddingVertical: 10,
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.xl,
    backgroundColor: colors.grey1,
  },
  text: { fontSize: FONT_SIZE.control, lineHeight: 22, color: colors.dark },
}));
