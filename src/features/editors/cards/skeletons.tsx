import { View, type ViewStyle } from 'react-native';
import { useCardStyles } from '@/features/editors/cards/cardStyles';
import { SkeletonBar } from '@/ui/feedback/SkeletonBar';
import { themedStyles } from '@/ui/theme/themedStyles';
import { RADIUS, SPACE } from '@/ui/theme/tokens';

export const SkeletonFlashcard = () => <SkeletonCard />;
export const SkeletonQuestion = () => <SkeletonCard contentStyle={{ paddingBottom: 0 }} />;

function SkeletonCard({ contentStyle }: { contentStyle?: ViewStyle }) {
  const card = useCardStyles();
  const styles = useStyles();
  return (
    <View style={card.card}>
      <View style={card.header}>
        <SkeletonBar width={80} height={28} style={styles.badge} />
        <SkeletonBar width={36} height={36} style={styles.button} />
      </View>
      <View style={[card.content, contentStyle]}>
        <SkeletonBar width="100%" height={24} style={styles.line} />
      </View>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  badge: { marginTop: SPACE.xs, borderRadius: RADIUS.sm },
  button: { marginEnd: SPACE.xs, borderRadius: RADIUS.pill, backgroundColor: `${colors.grey1}70` },
  line: { marginBottom: SPACE.lg, borderRadius: RADIUS.sm, backgroundColor: `${colors.grey1}70` },
}));
