import { useNavigation } from '@react-navigation/native';
import { use } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useFitText } from '@/platform/view/fitText';
import { PressInButton } from '@/ui/controls/PressInButton';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { AnimatedIconWrapper, type HeaderControl } from '@/ui/header/AnimatedIconWrapper';
import { HeaderAvatarContext } from '@/ui/header/headerAvatar';
import { useOfferedRoom } from '@/ui/header/headerRoom';
import { ChevronBack } from '@/ui/icons/directional';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { MAX_TEXT_GROWTH, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const BAR_HEIGHT = 64;
const AVATAR_SIZE = 40;
const MIN_TITLE_SCALE = 0.6;

export type HeaderProps = {
  title: string;
  showBackButton?: boolean;
  /** Goes back in the current navigator unless given. */
  onBackPress?: () => void;
  /** A pressable in place of the profile button. The back button goes before both. */
  leftComponent?: HeaderControl;
  rightComponent?: HeaderControl;
  showBorder?: boolean;
  transparent?: boolean;
};

/** The bar at the top of a full screen. It reaches under the status bar. */
export function Header({
  title,
  showBackButton = false,
  onBackPress,
  leftComponent,
  rightComponent,
  showBorder = false,
  transparent = false,
}: HeaderProps) {
  const styles = useStyles();
  const statusBarHeight = useSafeAreaInsets().top;
  const fitted = useFitText(title, MIN_TITLE_SCALE);
  const { offerRoom, titleInset, isTitleHidden } = useOfferedRoom();
  const size = { minHeight: BAR_HEIGHT + statusBarHeight, paddingTop: Math.max(0, statusBarHeight - SPACE.lg) };

  return (
    <View style={[styles.bar, size, !transparent && styles.filled, showBorder && styles.bordered]}>
      {showBackButton ? (
        <BackButton onPress={onBackPress} />
      ) : leftComponent ? (
        <AnimatedIconWrapper>{leftComponent}</AnimatedIconWrapper>
      ) : (
        <ProfileButton />
      )}
      <View onLayout={offerRoom} style={[styles.titleSlot, { paddingEnd: SPACE.md + titleInset }]}>
        {!!title && (
          <Text
            maxFontSizeMultiplier={MAX_TEXT_GROWTH}
            role="heading"
            style={[styles.title, isTitleHidden && styles.hidden]}
            {...fitted}
          >
            {title}
          </Text>
        )}
      </View>
      {rightComponent && <AnimatedIconWrapper>{rightComponent}</AnimatedIconWrapper>}
    </View>
  );
}

function BackButton({ onPress }: { onPress?: () => void }) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const navigation = useNavigation();

  return (
    <PressInButton
      ph-label="navigation.header.back_button"
      aria-label={translate('Back')}
      onPress={onPress ?? (() => navigation.goBack())}
      style={[styles.target, styles.back]}
    >
      <ChevronBack size={ICON_SIZE.control} color={colors.dark} />
    </PressInButton>
  );
}

function ProfileButton() {
  const styles = useStyles();
  const translate = useTranslate();
  const navigation = useNavigation();
  const avatar = use(HeaderAvatarContext);

  function handleProfilePress() {
    void impactAsync(ImpactFeedbackStyle.Light);
    navigation.navigate('Settings');
  }

  return (
    <PressInButton
      ph-label="navigation.header.profile_button"
      aria-label={translate('Settings')}
      hitSlop={6}
      onPress={handleProfilePress}
      style={[styles.target, styles.profile]}
    >
      {avatar ?? <View style={styles.emptyAvatar} />}
    </PressInButton>
  );
}

// The touch targets are larger than what they show; their margins take the difference back.
const backOverhang = (MIN_TOUCH_SIZE - ICON_SIZE.control) / 2;

const useStyles = themedStyles((colors) => ({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: SPACE.lg },
  filled: { backgroundColor: colors.background },
  bordered: { borderBottomWidth: 0.5, borderBottomColor: colors.border },
  target: {
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  back: { marginStart: -backOverhang, marginEnd: SPACE.md - backOverhang },
  profile: { marginHorizontal: (AVATAR_SIZE - MIN_TOUCH_SIZE) / 2 },
  emptyAvatar: {
    width: AVATAR_SIZE,
    height: AVATAR_SIZE,
    borderRadius: RADIUS.pill,
    borderWidth: 2,
    borderColor: colors.dark,
  },
  titleSlot: { flex: 1, paddingHorizontal: SPACE.md },
  hidden: { opacity: 0 },
  title: { fontSize: 26, textAlign: textAlignStart, fontWeight: 'bold', color: colors.dark },
}));
