import { Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import type { AppLocale } from '@/contract/locales';
import type { MessageKey } from '@/core/localisation/translate';
import { useLocale, useTranslate } from '@/core/localisation/useTranslate';
import type { ShownStudyMethod } from '@/features/library/model/studyMethods';
import { CARD_LABELS } from '@/features/studyset/addMethod/MethodCard';
import { InstructionsField, OptionGroup } from '@/features/studyset/options/OptionGroup';
import {
  AMOUNT_OPTIONS,
  DIFFICULTY_OPTIONS,
  optionKind,
  PODCAST_LENGTH_OPTIONS,
  READING_LENGTH_OPTIONS,
  withSpeaker,
  type OptionValues,
} from '@/features/studyset/options/optionValues';
import { SpeakerGrid } from '@/features/studyset/options/SpeakerGrid';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { useFitText } from '@/platform/view/fitText';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_TEXT_GROWTH, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = {
  method: ShownStudyMethod;
  values: OptionValues;
  onChange: (change: OptionValues) => void;
  onClose: () => void;
};

/** Here the word for options means the answers to choose from, so the method's name stands alone. */
const OPTIONS_ARE_ANSWERS: AppLocale[] = ['da', 'de', 'fi', 'hu', 'no', 'ru', 'sv', 'uk'];

export function OptionsPanel({ method, values, onChange, onClose }: Props) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const optionsWord = OPTIONS_ARE_ANSWERS.includes(useLocale()) ? '' : ` ${translate('Options')}`;
  const kind = optionKind(method);
  const context = analyticsContext({ method });
  const speakers = values.speakers ?? [];

  return (
    <View style={styles.panel}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          {translate(CARD_LABELS[method]) + optionsWord}
        </Text>
        <Pressable
          ph-label="study_methods.add_method.close_options_button"
          {...context}
          aria-label={translate('Close')}
          onPress={() => onClose()}
          style={styles.close}
        >
          <KestovaIcon name="close" size={ICON_SIZE.control} color={colors.grey3} />
        </Pressable>
      </View>

      {kind === 'podcast' && (
        <>
          <ChoiceRow
            ph-label="study_methods.add_method.podcast_length_option"
            {...context}
            title="Podcast Length"
            choices={PODCAST_LENGTH_OPTIONS}
            chosen={values.length ?? 'auto'}
            onChoose={(length) => onChange({ length })}
          />
          <SpeakerGrid
            ph-label="study_methods.add_method.speaker_option"
            {...context}
            chosen={speakers}
            avatarSize={48}
            onPress={(speaker) => onChange({ speakers: withSpeaker(speakers, speaker) })}
          />
        </>
      )}
      {kind === 'reading' && (
        <ChoiceRow
          ph-label="study_methods.add_method.content_length_option"
          {...context}
          title="Content Length"
          choices={READING_LENGTH_OPTIONS}
          chosen={values.length}
          onChoose={(length) => onChange({ length })}
        />
      )}
      {kind === 'items' && (
        <>
          <ChoiceRow
            ph-label="study_methods.add_method.question_count_option"
            {...context}
            title="Number of Cards"
            choices={AMOUNT_OPTIONS}
            chosen={values.amount}
            onChoose={(amount) => onChange({ amount })}
          />
          <ChoiceRow
            ph-label="study_methods.add_method.difficulty_option"
            {...context}
            title="Difficulty Level"
            choices={DIFFICULTY_OPTIONS}
            chosen={values.difficulty}
            onChoose={(difficulty) => onChange({ difficulty })}
          />
        </>
      )}
      <InstructionsField
        ph-label="study_methods.add_method.instructions_input"
        label={translate('Custom Instructions')}
        aside={`(${translate('optional')})`}
        placeholder={translate('Focus on chapter 5, include more examples...')}
        value={values.customInstructions ?? ''}
        onChangeText={(customInstructions) => onChange({ customInstructions })}
      />
    </View>
  );
}

type RowProps<Key> = ControlAttributes & {
  title: MessageKey;
  choices: readonly { key: Key; label: MessageKey; subtitle?: MessageKey }[];
  chosen: string | undefined;
  onChoose: (key: Key) => void;
};

function ChoiceRow<Key extends string>({ title, choices, chosen, onChoose, ...attributes }: RowProps<Key>) {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <OptionGroup label={translate(title)}>
      <View role="radiogroup" aria-label={translate(title)} style={styles.choices}>
        {choices.map(({ key, label, subtitle }) => (
          <Pressable
            key={key}
            {...attributes}
            {...analyticsContext({ option: key })}
            role="radio"
            aria-checked={key === chosen}
            onPress={() => onChoose(key)}
            style={[styles.choice, key === chosen && styles.chosen]}
          >
            <ChoiceLabel text={translate(label)} />
            {subtitle && (
              <Text maxFontSizeMultiplier={MAX_TEXT_GROWTH} style={styles.subtitle}>
                {translate(subtitle)}
              </Text>
            )}
          </Pressable>
        ))}
      </View>
    </OptionGroup>
  );
}

function ChoiceLabel({ text }: { text: string }) {
  const styles = useStyles();
  const fitted = useFitText(text, 0.7);
  return (
    <Text {...(!text.includes(' ') && fitted)} maxFontSizeMultiplier={MAX_TEXT_GROWTH} style={styles.choiceLabel}>
      {text}
    </Text>
  );
}

const useStyles = themedStyles((colors) => ({
  panel: {
    gap: SPACE.lg,
    padding: SPACE.lg,
    borderWidth: 1,
    borderRadius: RADIUS.lg,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  header: { flexDirection: 'row', alignItems: 'center', marginVertical: -SPACE.sm },
  title: { flex: 1, fontSize: FONT_SIZE.lead, textAlign: textAlignStart, fontWeight: '700', color: colors.fg },
  close: {
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    marginEnd: -10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  choices: { flexDirection: 'row', gap: SPACE.sm },
  choice: {
    flex: 1,
    minHeight: MIN_TOUCH_SIZE,
    paddingVertical: SPACE.sm,
    paddingHorizontal: SPACE.xxs,
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: RADIUS.md,
    borderColor: colors.line,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.darkSecondary },
  choiceLabel: { fontSize: FONT_SIZE.label, fontWeight: '600', textAlign: 'center', color: colors.fg },
  subtitle: { fontSize: FONT_SIZE.caption, textAlign: 'center', color: colors.fgMuted },
}));
