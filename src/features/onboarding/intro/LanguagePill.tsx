import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { changeAppLocale } from '@/core/localisation/i18n';
import { useLocale } from '@/core/localisation/useTranslate';
import { useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { Pressable } from '@/ui/controls/Pressable';
import { selectionAsync } from '@/ui/haptics/hapticsManager';
import { lazyLayer } from '@/ui/loading/lazyLayer';
import type { SelectHandle } from '@/ui/selectors/SettingSelect';
import { appLocaleOption, type AppLocaleOption } from '@/ui/selectors/useAppLocaleOptions';
import type { ThemeColors } from '@/ui/theme/palette';
import { MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';

const LanguageSelector = lazyLayer(async () => (await import('@/ui/selectors/LanguageSelector')).LanguageSelector);

function choose({ code }: AppLocaleOption) {
  changeAppLocale(code).catch((error) => console.warn('WARN - Could not change the language:', error));
}

export function LanguagePill() {
  const styles = useTabletStyles(describeStyles);
  const language = appLocaleOption(useLocale());
  const selector = useRef<SelectHandle>(null);
  const isAskedEarly = useRef(false);

  function open() {
    void selectionAsync();
    if (selector.current) selector.current.openModal();
    else isAskedEarly.current = true;
  }

  function takeSelector(handle: SelectHandle | null) {
    selector.current = handle;
    if (!handle || !isAskedEarly.current) return;
    isAskedEarly.current = false;
    handle.openModal();
  }

  return (
    <>
      <Pressable
        ph-label="onboarding.intro.language_button"
        aria-label={language.name}
        onPress={open}
        style={styles.target}
      >
        <View style={styles.pill}>
          <Text style={styles.flag}>{language.flag}</Text>
          <Text style={styles.name}>{language.name}</Text>
        </View>
      </Pressable>
      {/* Only the selector's sheet is ever seen. */}
      <View style={styles.unseen}>
        <LanguageSelector ref={takeSelector} selectedLanguage={language} onLanguageChange={choose} />
      </View>
    </>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    target: { minHeight: MIN_TOUCH_SIZE, justifyContent: 'center', borderRadius: RADIUS.pill },
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: s(6),
      minHeight: s(36),
      paddingHorizontal: s(12),
      borderRadius: RADIUS.pill,
      borderWidth: 1.5,
      borderColor: colors.line,
      backgroundColor: colors.surfaceCard,
    },
    flag: { fontSize: s(16), color: colors.fg },
    name: { fontSize: s(14), fontWeight: '700', color: colors.fg },
    unseen: { display: 'none' },
  });
}
