import { useRef, type ComponentRef } from 'react';
import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { getMessageText } from '@/features/studyset/chat/conversation/messages';
import type { ChatRow } from '@/features/studyset/chat/conversation/rows';
import type { MenuTarget } from '@/features/studyset/chat/menu/menuPosition';
import { menuPressProps } from '@/platform/input/menuPress';
import { isPressWithoutPointer } from '@/platform/input/pressIn';
import { Picture } from '@/platform/media/Picture';
import { Pressable, type PressableProps } from '@/ui/controls/Pressable';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const LONG_PRESS_MS = 250;

export type UserMessageProps = {
  row: ChatRow;
  onLongPress: (target: MenuTarget) => void;
  onPreviewImage: (uri: string) => void;
};

export function UserMessage({ row, onLongPress, onPreviewImage }: UserMessageProps) {
  const styles = useStyles();
  const translate = useTranslate();
  const bubble = useRef<ComponentRef<typeof View>>(null);
  const images = useRef<ComponentRef<typeof View>>(null);
  const text = getMessageText(row.message);

  function openMenu() {
    (bubble.current ?? images.current)?.measureInWindow((pageX, pageY, width, height) =>
      onLongPress({ row, layout: { pageX, pageY, width, height } }),
    );
  }

  return (
    <View style={styles.message}>
      {row.attachments.length > 0 && (
        <View ref={images} collapsable={false} style={styles.images}>
          {row.attachments.map(({ uri }, index) => (
            <MenuPressable
              key={index}
              ph-label="tutor.chat_sheet.message_image_button"
              aria-label={translate('Image {number}', { number: index + 1 })}
              onOpenMenu={openMenu}
              onPress={() => onPreviewImage(uri)}
              style={styles.imageButton}
            >
              <Picture source={{ uri }} style={styles.image} />
            </MenuPressable>
          ))}
        </View>
      )}
      {!!text && (
        <MenuPressable
          ref={bubble}
          ph-label="tutor.chat_sheet.message_bubble"
          onOpenMenu={openMenu}
          onPress={(event) => isPressWithoutPointer(event) && openMenu()}
          style={[styles.bubble, styles.narrow]}
        >
          <Text style={styles.text}>{text}</Text>
        </MenuPressable>
      )}
    </View>
  );
}

function MenuPressable({ onOpenMenu, ...props }: PressableProps & { onOpenMenu: () => void }) {
  return <Pressable {...props} delayLongPress={LONG_PRESS_MS} {...menuPressProps(onOpenMenu)} />;
}

/** The part of a message that its menu opens at, to be drawn once more above the dimmed chat. */
export function UserMessageCopy({ row }: { row: ChatRow }) {
  const styles = useStyles();
  const text = getMessageText(row.message);

  return text ? (
    <View style={styles.bubble}>
      <Text style={styles.text}>{text}</Text>
    </View>
  ) : (
    <View style={styles.images}>
      {row.attachments.map(({ uri }, index) => (
        <Picture key={index} source={{ uri }} style={styles.image} />
      ))}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  message: { alignItems: 'flex-end', gap: 6 },
  images: { maxWidth: '100%', flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 6 },
  imageButton: { borderRadius: RADIUS.md },
  image: { width: 110, height: 110, borderRadius: RADIUS.md, backgroundColor: colors.line, pointerEvents: 'none' },
  bubble: {
    minHeight: MIN_TOUCH_SIZE,
    justifyContent: 'center',
    paddingHorizontal: SPACE.lg,
    paddingVertical: 10,
    borderRadius: RADIUS.xl,
    borderBottomEndRadius: 6,
    backgroundColor: colors.selectedTint,
  },
  narrow: { maxWidth: '85%' },
  text: { fontSize: FONT_SIZE.body, lineHeight: 21, color: colors.fg, userSelect: 'none' },
}));
