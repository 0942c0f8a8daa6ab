import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { LONG_WORD, Outcome, Specimen } from '@/shell/gallery/Specimen';
import { Pressable } from '@/ui/controls/Pressable';
import { Header } from '@/ui/header/Header';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

export function HeaderSection() {
  const translate = useTranslate();
  const colors = useThemeColors();
  const [presses, setPresses] = useState(0);
  const count = () => setPresses((before) => before + 1);

  const iconButton = (icon: IconName, label: string) => (
    <Pressable aria-label={label} onPress={count} style={styles.iconButton}>
      <KestovaIcon name={icon} size={ICON_SIZE.control} color={colors.fg} />
    </Pressable>
  );
  const search = iconButton('search-glass', translate('Search...'));

  return (
    <>
      <Specimen title="Profile button and a control" layout="bare">
        <Header title={translate('Study Sets')} rightComponent={search} />
      </Specimen>
      <Specimen title="Own controls, transparent" layout="bare">
        <Header
          title={translate('Flashcards')}
          transparent
          leftComponent={iconButton('close', translate('Close'))}
          rightComponent={search}
        />
      </Specimen>
      <Specimen title="Back button; long titles shrink, then are cut" layout="bare">
        <Header title={translate('Settings')} showBackButton onBackPress={count} showBorder />
        <Header title="Datenschutzeinstellungen" showBackButton onBackPress={count} showBorder />
        <Header title={`${LONG_WORD} und Stichproben`} showBackButton onBackPress={count} rightComponent={search} />
      </Specimen>
      <Outcome>{`Presses: ${presses}`}</Outcome>
    </>
  );
}

const styles = StyleSheet.create({
  iconButton: {
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
