import { useState } from 'react';
import { Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import type { StudyMethodOptions } from '@/contract/inputs/studySets';
import { useTranslate } from '@/core/localisation/useTranslate';
import { keepUnsentText, useUnsentState } from '@/core/unsentTexts';
import { useOneAtATime } from '@/core/useOneAtATime';
import { STUDY_METHOD_ICONS, STUDY_METHOD_LABELS, type ShownStudyMethod } from '@/features/library/model/studyMethods';
import { buildOptionsPayload, type OptionValues } from '@/features/studyset/options/optionValues';
import { useLanguagePicker } from '@/features/studyset/options/useLanguagePicker';
import { RegenerateOptions } from '@/features/studyset/regenerate/RegenerateOptions';
import { KeyboardAwareScrollView } from '@/platform/input/keyboard';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import type { AppLocaleOption } from '@/ui/selectors/useAppLocaleOptions';
import { NativeSheet } from '@/ui/sheets/NativeSheet';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_TEXT_GROWTH, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = {
  studySetId: string;
  /** The sheet shows while there is one. */
  methodKey: ShownStudyMethod | undefined;
  initialLanguage: AppLocaleOption;
  onClose: () => void;
  /** The sheet is busy until this settles. After a failure it stays open with all that was chosen. */
  onConfirm: (method: ShownStudyMethod, options: StudyMethodOptions, language: AppLocaleOption) => Promise<void>;
};

const placeOf = (method: ShownStudyMethod, studySetId: string) => `regenerate ${method} ${studySetId}`;

/** Asks how a method is to be made anew. Every opening starts afresh, but for what a swipe took away. */
export function MethodCustomizationSheet({ studySetId, methodKey, initialLanguage, onClose, onConfirm }: Props) {
  const submission = useOneAtATime(async (values: OptionValues, language: AppLocaleOption) => {
    if (!methodKey) return;
    void impactAsync(ImpactFeedbackStyle.Medium);
    // Whoever made the request has told the user of its failure.
    await onConfirm(methodKey, buildOptionsPayload(methodKey, values), language).catch(() => {});
  });

  function handleSwipe() {
    if (methodKey) keepUnsentText(placeOf(methodKey, studySetId));
    onClose();
  }

  return (
    <NativeSheet
      analyticsId="study_methods.customization_sheet"
      visible={!!methodKey}
      dismissible={!submission.isRunning}
      onDismiss={handleSwipe}
    >
      {methodKey && (
        <RegenerateForm
          studySetId={studySetId}
          method={methodKey}
          initialLanguage={initialLanguage}
          isSubmitting={submission.isRunning}
          onClose={onClose}
          onConfirm={(...choice) => void submission.start(...choice)}
        />
      )}
    </NativeSheet>
  );
}

type FormProps = Pick<Props, 'studySetId' | 'initialLanguage' | 'onClose'> & {
  method: ShownStudyMethod;
  isSubmitting: boolean;
  onConfirm: (values: OptionValues, language: AppLocaleOption) => void;
};

function RegenerateForm({ studySetId, method, initialLanguage, isSubmitting, onClose, onConfirm }: FormProps) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const openLanguagePicker = useLanguagePicker();
  const [values, setValues] = useUnsentState<OptionValues>(placeOf(method, studySetId), {});
  const [language, setLanguage] = useState(initialLanguage);

  return (
    <KeyboardAwareScrollView
      bottomOffset={24}
      {...withControlAttributes(analyticsContext({ method }))}
      contentContainerStyle={styles.content}
    >
      <View style={styles.row}>
        <KestovaIcon name={STUDY_METHOD_ICONS[method]} size={ICON_SIZE.row} />
        <Text maxFontSizeMultiplier={MAX_TEXT_GROWTH} role="heading" numberOfLines={2} style={styles.title}>
          {translate('Regenerate {method}', { method: translate(STUDY_METHOD_LABELS[method]) })}
        </Text>
        <Pressable
          ph-label="study_methods.customization_sheet.close_button"
          aria-label={translate('Close')}
          disabled={isSubmitting}
          onPress={() => onClose()}
          style={styles.close}
        >
          <KestovaIcon name="close" size={ICON_SIZE.control} color={colors.fgMuted} />
        </Pressable>
      </View>

      <RegenerateOptions method={method} values={values} onChange={(change) => setValues({ ...values, ...change })} />

      <View style={styles.footer}>
        <Text style={styles.warning}>
          {translate("Regenerating replaces this method's content and starts your progress on it over.")}
        </Text>
        <View style={styles.row}>
          <Pressable
            ph-label="study_methods.customization_sheet.language_button"
            aria-label={translate('Language: {language}', { language: language.name })}
            disabled={isSubmitting}
            onPress={() => {
              void impactAsync(ImpactFeedbackStyle.Light);
              openLanguagePicker(language, setLanguage);
            }}
            style={styles.languagePill}
          >
            <KestovaIcon name="world-globe" size={ICON_SIZE.small} />
            <Text numberOfLines={1} style={styles.language}>
              {language.name}
            </Text>
            <KestovaIcon name="chevron-down" size={ICON_SIZE.inline} color={colors.fgMuted} />
          </Pressable>
          <BevelButton
            ph-label="study_methods.customization_sheet.regenerate_button"
            label={translate(isSubmitting ? 'Regenerating...' : 'Regenerate')}
            icon={isSubmitting ? undefined : 'regenerate-loop'}
            disabled={isSubmitting}
            onPress={() => onConfirm(values, language)}
            style={styles.confirm}
          />
        </View>
      </View>
    </KeyboardAwareScrollView>
  );
}

const useStyles = themedStyles((colors) => ({
  content: { padding: SPACE.xl, gap: SPACE.lg },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACE.md },
  title: { flex: 1, fontSize: FONT_SIZE.title, textAlign: textAlignStart, fontWeight: '700', color: colors.fg },
  close: {
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    marginEnd: -10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  footer: { gap: SPACE.md, paddingTop: SPACE.md, borderTopWidth: 1, borderTopColor: colors.line },
  warning: { fontSize: FONT_SIZE.footnote, lineHeight: 18, textAlign: 'center', color: colors.learning },
  languagePill: {
    maxWidth: '42%',
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: SPACE.md,
    borderWidth: 1,
    borderRadius: RADIUS.pill,
    borderColor: colors.lineStrong,
  },
  language: { flexShrink: 1, fontSize: FONT_SIZE.label, fontWeight: '600', color: colors.fg },
  confirm: { flex: 1 },
}));
