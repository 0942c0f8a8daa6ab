import { useEffect, useState, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { changeAppLocale } from '@/core/localisation/i18n';
import { useLocale } from '@/core/localisation/useTranslate';
import { previewTextScale } from '@/platform/view/textScalePreview';
import { Chip } from '@/shell/gallery/Specimen';
import { Header } from '@/ui/header/Header';
import { themedStyles } from '@/ui/theme/themedStyles';
import { SPACE } from '@/ui/theme/tokens';
import { useTheme } from '@/ui/theme/useTheme';

type Props = { title: string; onBack?: () => void; children: ReactNode };

/** What surrounds every section: a header, and switches for theme, language and text size. */
export function KitFrame({ title, onBack, children }: Props) {
  const styles = useStyles();
  const { isDark, applyThemePreference } = useTheme();
  const isGerman = useLocale() === 'de';
  const [isTextLarge, setTextLarge] = useState(false);

  useEffect(() => (isTextLarge ? previewTextScale?.(2) : undefined), [isTextLarge]);

  return (
    <View style={styles.page}>
      <Header title={title} showBackButton={!!onBack} onBackPress={onBack} showBorder />
      <ScrollView key={title} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={styles.switches}>
          <Chip
            id="frame.dark_toggle"
            label="Dark"
            isOn={isDark}
            onPress={() => applyThemePreference(isDark ? 'light' : 'dark')}
          />
          <Chip
            id="frame.german_toggle"
            label="Deutsch"
            isOn={isGerman}
            onPress={() => void changeAppLocale(isGerman ? 'en' : 'de')}
          />
          {previewTextScale && (
            <Chip
              id="frame.large_text_toggle"
              label="Text 200 %"
              isOn={isTextLarge}
              onPress={() => setTextLarge(!isTextLarge)}
            />
          )}
        </View>
        {children}
      </ScrollView>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  page: { flex: 1, backgroundColor: colors.surfacePage },
  content: { flexGrow: 1, paddingBottom: SPACE.xxxl },
  switches: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: SPACE.sm,
    paddingHorizontal: SPACE.lg,
    paddingTop: SPACE.md,
  },
}));
