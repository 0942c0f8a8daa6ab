import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { ZubPose } from '@/ui/mascot/ZubPose';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

/** Stands in place of the cards, in a library or a folder that has none. */
export function EmptyLibraryCard({ isInFolder }: { isInFolder: boolean }) {
  const translate = useTranslate();
  const styles = useStyles();

  return (
    <View style={styles.card}>
      <View style={styles.picture}>
        {isInFolder ? <KestovaIcon name="uploads" size={ICON_SIZE.hero} /> : <ZubPose pose="plan" size={128} />}
      </View>
      <Text style={styles.title}>
        {translate(isInFolder ? 'No study sets in this folder yet' : 'Create Your First Study Set')}
      </Text>
      <Text style={styles.text}>{translate('Turn your study materials into study methods proven to work!')}</Text>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  card: {
    alignItems: 'center',
    gap: SPACE.sm,
    marginHorizontal: SPACE.lg,
    paddingHorizontal: SPACE.xxl,
    paddingVertical: SPACE.xxxl,
    borderRadius: RADIUS.xl,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  picture: { marginBottom: SPACE.sm },
  title: { textAlign: 'center', fontSize: FONT_SIZE.heading, fontWeight: '700', color: colors.fg },
  text: { maxWidth: 280, textAlign: 'center', fontSize: FONT_SIZE.body, lineHeight: 22, color: colors.fgMuted },
}));
