import { useWindowDimensions, View } from 'react-native';
import { placeholderCardHeight } from '@/features/study/flashcards/cardHeight';
import { cardSurface } from '@/features/study/kit/cardSurface';
import { useCardWidth } from '@/features/study/kit/layout';
import { SkeletonBlock, SkeletonFrame, SkeletonQuestion } from '@/features/study/kit/skeletonParts';
import { themedStyles } from '@/ui/theme/themedStyles';
import { SPACE } from '@/ui/theme/tokens';

export function FlashcardScreenSkeleton() {
  const styles = useStyles();
  const size = { width: useCardWidth(), height: placeholderCardHeight(useWindowDimensions().height) };

  return (
    <SkeletonFrame>
      <View style={[styles.card, size]}>
        <SkeletonQuestion lines={['100%', '75%', '50%']} />
        <SkeletonBlock width={100} height={14} />
      </View>
    </SkeletonFrame>
  );
}

const useStyles = themedStyles((colors) => ({
  card: { ...cardSurface(colors), justifyContent: 'space-between', marginVertical: 'auto', padding: SPACE.xl },
}));
