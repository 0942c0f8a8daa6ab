import { Text, View } from 'react-native';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';

/** The body of a dialog that only says something. */
export function DialogText({ title, text }: { title: string; text: string }) {
  const styles = useStyles();
  return (
    <View aria-live="polite" style={styles.body}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  body: { gap: SPACE.md, marginBottom: SPACE.sm },
  // Level with the corner button, and clear of it.
  title: {
    marginEnd: MIN_TOUCH_SIZE,
    paddingTop: SPACE.xs,
    fontSize: FONT_SIZE.title,
    fontWeight: '700',
    color: colors.fg,
  },
  text: { fontSize: FONT_SIZE.control, lineHeight: 23, color: colors.fgMuted },
}));
