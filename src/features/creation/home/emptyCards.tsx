import type { ReactNode } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ChevronForward } from '@/ui/icons/directional';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { ZubPose } from '@/ui/mascot/ZubPose';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

/** On a lower screen, or with larger text, the floating buttons would cover the words under the picture. */
const PICTURE_MIN_HEIGHT = 640;

/** Stands in place of the cards in a library that has none. All of it is one button. */
export function FirstStudySetCard({ onPress }: { onPress: () => void }) {
  const translate = useTranslate();
  const styles = useStyles();

  function start() {
    void impactAsync(ImpactFeedbackStyle.Light);
    onPress();
  }

  return (
    <Pressable
      ph-label="library.recents.empty_state_button"
      onPress={start}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <Invitation picture={<ZubPose pose="plan" size={128} />} title={translate('Create Your First Study Set')} />
      <View style={styles.action}>
        <Text style={styles.actionLabel}>{translate('Get Started')}</Text>
        <ChevronForward size={ICON_SIZE.inline} color={ON_FILL} />
      </View>
    </Pressable>
  );
}

export function EmptyFolderCard() {
  const translate = useTranslate();
  const styles = useStyles();

  return (
    <View style={styles.card}>
      <Invitation
        picture={<KestovaIcon name="uploads" size={ICON_SIZE.hero} />}
        title={translate('No study sets in this folder yet')}
      />
    </View>
  );
}

function Invitation({ picture, title }: { picture: ReactNode; title: string }) {
  const translate = useTranslate();
  const styles = useStyles();
  const { height, fontScale } = useWindowDimensions();

  return (
    <>
      {height / fontScale >= PICTURE_MIN_HEIGHT && <View style={styles.picture}>{picture}</View>}
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.text}>{translate('Turn your study materials into study methods proven to work!')}</Text>
    </>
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
  pressed: { backgroundColor: colors.lightPressed },
  picture: { marginBottom: SPACE.sm },
  title: { textAlign: 'center', fontSize: FONT_SIZE.heading, fontWeight: '700', color: colors.fg },
  text: { maxWidth: 280, textAlign: 'center', fontSize: FONT_SIZE.body, lineHeight: 22, color: colors.fgMuted },
  action: {
    minHeight: MIN_TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.xs,
    marginTop: SPACE.md,
    paddingStart: SPACE.xxl,
    paddingEnd: SPACE.xl,
    borderRadius: RADIUS.pill,
    backgroundColor: FILLS.brand.face,
  },
  actionLabel: { flexShrink: 1, fontSize: FONT_SIZE.control, fontWeight: '600', color: ON_FILL },
}));
