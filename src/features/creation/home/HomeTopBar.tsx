import { useNavigation } from '@react-navigation/native';
import { Text, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useTranslate } from '@/core/localisation/useTranslate';
import { ProfileAvatar } from '@/features/account/ProfileAvatar';
import { LIBRARY_BAR_HEIGHT } from '@/features/library/collection/collectionLayout';
import { isPressWithoutPointer } from '@/platform/input/pressIn';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import type { SidePanelMotion } from '@/ui/panels/useSidePanelMotion';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

export function HomeTopBar({ drawer }: { drawer: SidePanelMotion }) {
  const translate = useTranslate();
  const styles = useStyles();
  const navigation = useNavigation();

  function openSettings() {
    void impactAsync(ImpactFeedbackStyle.Light);
    navigation.navigate('Settings');
  }

  return (
    <View style={styles.bar}>
      {/* A finger opens the drawer through the gesture; the press is for keyboards and screen readers. */}
      <GestureDetector gesture={drawer.gestures.openTap}>
        <Pressable
          ph-label="folders.folder_sidebar.open_button"
          aria-label={translate('Folders')}
          onPress={(event) => isPressWithoutPointer(event) && drawer.open()}
          style={styles.folders}
        >
          <KestovaIcon name="file-folder" size={ICON_SIZE.control} />
          <Text style={styles.foldersLabel}>{translate('Folders')}</Text>
        </Pressable>
      </GestureDetector>

      <Pressable
        ph-label="library.home.settings_button"
        aria-label={translate('Settings')}
        hitSlop={SPACE.sm}
        onPress={openSettings}
        style={({ pressed }) => [styles.avatar, pressed && styles.pressed]}
      >
        <ProfileAvatar />
      </Pressable>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  bar: {
    minHeight: LIBRARY_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: SPACE.lg,
  },
  folders: {
    minHeight: MIN_TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.sm,
    paddingStart: SPACE.md,
    paddingEnd: SPACE.lg,
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  foldersLabel: { fontSize: FONT_SIZE.body, fontWeight: '600', color: colors.fg },
  avatar: {
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    marginEnd: -SPACE.xxs,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
  },
  pressed: { opacity: 0.7 },
}));
