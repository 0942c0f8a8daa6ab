import { Text, View } from 'react-native';
import { Picture } from '@/platform/media/Picture';
import type { PictureSource } from '@/platform/media/Picture.types';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type SpeechRowProps = {
  side: 'start' | 'end';
  name: string;
  /** Without one, the name's first letter stands in. */
  avatar: PictureSource | null | undefined;
  text: string;
  /** The words may still change. */
  isTentative?: boolean;
};

/** What somebody said: their portrait, and their name above a bubble. */
export function SpeechRow({ side, name, avatar, text, isTentative = false }: SpeechRowProps) {
  const styles = useStyles();
  const isAtEnd = side === 'end';

  return (
    <View style={[styles.row, isAtEnd && styles.reversed]}>
      <View aria-hidden style={styles.avatar}>
        {avatar ? (
          <Picture source={avatar} style={styles.avatar} />
        ) : (
          <Text allowFontScaling={false} style={styles.initial}>
            {[...name][0]?.toUpperCase()}
          </Text>
        )}
      </View>
      <View style={[styles.column, isAtEnd && styles.columnAtEnd]}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <View style={[styles.bubble, isAtEnd ? styles.bubbleAtEnd : styles.bubbleAtStart]}>
          <Text style={[styles.text, isTentative && styles.tentative]}>{text}</Text>
        </View>
      </View>
    </View>
  );
}

const useStyles = themedStyles(({ isDark, fg, grey1 }) => ({
  row: { flexDirection: 'row', alignItems: 'flex-start', marginBottom: SPACE.lg },
  reversed: { flexDirection: 'row-reverse' },
  avatar: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    backgroundColor: grey1,
  },
  initial: { fontSize: FONT_SIZE.control, fontWeight: '700', color: fg },
  column: { maxWidth: '75%', marginHorizontal: SPACE.sm, alignItems: 'flex-start', gap: SPACE.xs },
  columnAtEnd: { alignItems: 'flex-end' },
  name: { maxWidth: '100%', fontSize: FONT_SIZE.footnote, fontWeight: '600', color: fg },
  bubble: { maxWidth: '100%', paddingVertical: 10, paddingHorizontal: 14, borderRadius: 18 },
  bubbleAtStart: { borderTopStartRadius: 4, backgroundColor: isDark ? '#1C2733' : '#E8E8E8' },
  bubbleAtEnd: { borderTopEndRadius: 4, backgroundColor: isDark ? '#1A3A5C' : '#DCE8F5' },
  text: { fontSize: FONT_SIZE.control, lineHeight: 22, color: isDark ? '#FFFFFF' : '#000000' },
  tentative: { fontStyle: 'italic', opacity: 0.6 },
}));
