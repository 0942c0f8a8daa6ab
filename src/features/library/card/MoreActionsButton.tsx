import { useRef, type ComponentRef } from 'react';
import { Dimensions, type View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { cardMenuPosition, type CardMenuPosition } from '@/features/library/card/cardMenuPosition';
import { IconButton } from '@/ui/controls/IconButton';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = {
  studySetId: string;
  isMenuOpen: boolean;
  /** Without a position when the button could not be measured. */
  onOpen: (position?: CardMenuPosition) => void;
  onClose: () => void;
};

export function MoreActionsButton({ studySetId, isMenuOpen, onOpen, onClose }: Props) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const button = useRef<ComponentRef<typeof View>>(null);

  function toggleMenu() {
    void impactAsync(ImpactFeedbackStyle.Light);
    if (isMenuOpen) return onClose();
    if (!button.current) return onOpen();
    button.current.measureInWindow((x, y, width, height) => {
      onOpen(cardMenuPosition({ x, y, width, height }, Dimensions.get('window')));
    });
  }

  return (
    <IconButton
      ref={button}
      ph-label="library.study_set_card.more_button"
      {...analyticsContext({ study_set_id: studySetId })}
      aria-label={translate('More actions')}
      aria-expanded={isMenuOpen}
      onPress={toggleMenu}
      style={isMenuOpen && styles.active}
    >
      <KestovaIcon name="more" size={ICON_SIZE.control} color={colors.fgMuted} />
    </IconButton>
  );
}

const useStyles = themedStyles((colors) => ({
  active: { backgroundColor: colors.surfaceSunken },
}));
