import { Text, View } from 'react-native';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Spinner } from '@/ui/feedback/Spinner';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

type Props = { title?: string; text: string; isLoading?: boolean; retry?: { label: string; onPress: () => void } };

/** Stands in the middle of the tab while there is no episode to show. */
export function PodcastNotice({ title, text, isLoading = false, retry }: Props) {
  const styles = useStyles();

  return (
    <View style={styles.area}>
      {isLoading ? <Spinner /> : <KestovaIcon name="podcast" size={ICON_SIZE.hero} />}
      {title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      <Text role={retry && 'alert'} style={styles.text}>
        {text}
      </Text>
      {retry && <BevelButton ph-label="podcast.audio_error.retry_button" icon="regenerate-loop" {...retry} />}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: SPACE.lg, padding: SPACE.xxxl },
  title: { fontSize: FONT_SIZE.title, fontWeight: '700', textAlign: 'center', color: colors.fg },
  text: { maxWidth: 320, fontSize: FONT_SIZE.control, lineHeight: 23, textAlign: 'center', color: colors.fgMuted },
}));
