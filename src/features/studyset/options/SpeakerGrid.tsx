import { Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { PODCAST_SPEAKERS } from '@/features/audio/speakers';
import { OptionGroup } from '@/features/studyset/options/OptionGroup';
import { Picture } from '@/platform/media/Picture';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { Pressable } from '@/ui/controls/Pressable';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Props = ControlAttributes & { chosen: readonly string[]; avatarSize: number; onPress: (speaker: string) => void };

export function SpeakerGrid({ chosen, avatarSize, onPress, ...attributes }: Props) {
  const styles = useStyles();
  const title = useTranslate()('Select 2 Speakers');

  return (
    <OptionGroup label={title}>
      <View role="group" aria-label={title} style={styles.grid}>
        {PODCAST_SPEAKERS.map(({ key, label, image }) => {
          const isChosen = chosen.includes(key);
          return (
            <Pressable
              key={key}
              {...attributes}
              {...analyticsContext({ option: key, turned_on: !isChosen })}
              role="checkbox"
              aria-checked={isChosen}
              onPress={() => onPress(key)}
              style={styles.speaker}
            >
              <View style={[styles.ring, isChosen && styles.chosenRing]}>
                <Picture source={image} style={[styles.avatar, { width: avatarSize }]} />
              </View>
              <Text numberOfLines={1} style={[styles.name, isChosen && styles.chosenName]}>
                {label}
              </Text>
            </Pressable>
          );
        })}
      </View>
    </OptionGroup>
  );
}

const useStyles = themedStyles((colors) => ({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: SPACE.md },
  speaker: { width: '33.3%', alignItems: 'center', gap: SPACE.xs, borderRadius: RADIUS.md },
  ring: { padding: SPACE.xxs, borderWidth: 2.5, borderRadius: RADIUS.pill, borderColor: 'transparent' },
  chosenRing: { borderColor: colors.brand },
  avatar: { aspectRatio: 1, borderRadius: RADIUS.pill },
  name: { fontSize: FONT_SIZE.footnote, color: colors.fgMuted },
  chosenName: { fontWeight: '700', color: colors.fg },
}));
