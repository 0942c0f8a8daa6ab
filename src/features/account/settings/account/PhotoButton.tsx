import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { getInitials } from '@/features/account/getInitials';
import { Portrait } from '@/features/account/Portrait';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const PHOTO_SIZE = 92;
const BADGE_SIZE = 36;

export function PhotoButton({ photo, name, onPress }: { photo: string | null; name: string; onPress: () => void }) {
  const styles = useStyles();
  const translate = useTranslate();
  const initials = getInitials(name);

  return (
    <Pressable
      ph-label="settings.account.photo_button"
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <View aria-hidden style={styles.ring}>
        <Portrait photo={photo} testID="account-photo" style={styles.disc}>
          {initials ? (
            <Text allowFontScaling={false} style={styles.initials}>
              {initials}
            </Text>
          ) : (
            <KestovaIcon name="account" size={ICON_SIZE.feature} />
          )}
        </Portrait>
        <View style={styles.badge}>
          <KestovaIcon name="take-photo" size={ICON_SIZE.small} tone="on-color" />
        </View>
      </View>
      <Text style={styles.label}>{translate('Change Photo')}</Text>
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  button: { alignSelf: 'center', alignItems: 'center', gap: SPACE.sm, marginVertical: 10, borderRadius: RADIUS.lg },
  pressed: { opacity: 0.8 },
  ring: { padding: 3, borderWidth: 2, borderRadius: RADIUS.pill, borderColor: colors.lineStrong },
  disc: {
    width: PHOTO_SIZE,
    height: PHOTO_SIZE,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.selectedTint,
  },
  initials: { fontSize: 34, fontWeight: '700', color: colors.brandText },
  badge: {
    position: 'absolute',
    bottom: -SPACE.xs,
    end: -SPACE.xs,
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    borderWidth: 3,
    borderColor: colors.background,
    backgroundColor: colors.brand,
  },
  label: { fontSize: FONT_SIZE.label, fontWeight: '600', color: colors.brandText },
}));
