import { useEffect, useState } from 'react';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Captioned, Chip, LONG_WORD, Specimen } from '@/shell/gallery/Specimen';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Spinner } from '@/ui/feedback/Spinner';
import { SUCCESS_FEEDBACK_MS, SuccessSwapIcon } from '@/ui/feedback/SuccessSwapIcon';
import { impactAsync } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { useThemeColors } from '@/ui/theme/useTheme';

const tick = () => void impactAsync();

export function ButtonsSection() {
  const translate = useTranslate();
  const colors = useThemeColors();
  const [isSwapped, setSwapped] = useState(false);

  useEffect(() => {
    if (!isSwapped) return;
    const timer = setTimeout(() => setSwapped(false), SUCCESS_FEEDBACK_MS);
    return () => clearTimeout(timer);
  }, [isSwapped]);

  const swapIcon = (active: boolean) => (
    <SuccessSwapIcon active={active} size={ICON_SIZE.row}>
      <KestovaIcon name="copy-pages" size={ICON_SIZE.row} />
    </SuccessSwapIcon>
  );

  return (
    <>
      <Specimen title="Bevel button" layout="row">
        <BevelButton label={translate('Try again')} icon="regenerate-loop" onPress={tick} />
        <BevelButton label={translate('Done')} variant="action" onPress={tick} />
        <BevelButton label={translate('Delete')} variant="danger" onPress={tick} />
      </Specimen>
      <Specimen title="Disabled, loading, too long">
        <BevelButton label={translate('Continue')} disabled onPress={tick} />
        <BevelButton label={translate('Done')} variant="action" isLoading onPress={tick} />
        <BevelButton label={`${LONG_WORD} üben`} icon="flashcards" onPress={tick} />
      </Specimen>
      <Specimen title="Spinner and success swap" layout="row">
        <Captioned caption="40">
          <Spinner />
        </Captioned>
        <Captioned caption="20">
          <Spinner size={20} color={colors.brand} />
        </Captioned>
        <Captioned caption="idle">{swapIcon(isSwapped)}</Captioned>
        <Captioned caption="active">{swapIcon(true)}</Captioned>
        <Chip id="buttons.swap_button" label="Swap" onPress={() => setSwapped(true)} />
      </Specimen>
    </>
  );
}
