import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { CardsProps } from '@/features/library/collection/collectionLayout';
import { Pressable } from '@/ui/controls/Pressable';
import { Spinner } from '@/ui/feedback/Spinner';
import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Props = Pick<CardsProps, 'isLoadingMore' | 'hasPageFailed' | 'onEndReached'>;

/** Stands below the last card while the next page is read, and when it couldn't be. Its height is always the same. */
export function NextPage({ isLoadingMore, hasPageFailed, onEndReached }: Props) {
  const translate = useTranslate();
  const styles = useStyles();

  return (
    <View style={styles.place}>
      {isLoadingMore ? (
        <Spinner />
      ) : (
        hasPageFailed && (
          <>
            <Text role="alert" style={styles.text}>
              {translate('Network error. Check your connection and try again.')}
            </Text>
            <Pressable
              ph-label="library.next_page.retry_button"
              onPress={onEndReached}
              style={({ pressed }) => [styles.button, pressed && styles.pressed]}
            >
              <Text style={styles.label}>{translate('Retry')}</Text>
            </Pressable>
          </>
        )
      )}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  place: {
    height: MIN_TOUCH_SIZE,
    margin: SPACE.lg,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.md,
  },
  text: { flexShrink: 1, fontSize: FONT_SIZE.label, textAlign: textAlignStart, color: colors.fgMuted },
  button: {
    minHeight: MIN_TOUCH_SIZE,
    justifyContent: 'center',
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  pressed: { backgroundColor: colors.surfaceSunken },
  label: { fontSize: FONT_SIZE.label, fontWeight: '600', color: colors.actionText },
}));
