import { MAX_CUSTOM_INSTRUCTIONS_LENGTH } from '@/contract/constants';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { ShownStudyMethod } from '@/features/library/model/studyMethods';
import { InstructionsField } from '@/features/studyset/options/OptionGroup';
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
import { DifficultyMeter, OptionTiles } from '@/features/studyset/regenerate/OptionTiles';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

const PLACEHOLDERS: Partial<Record<ShownStudyMethod, MessageKey>> = {
  podcast: 'Focus on key concepts, make it more conversational...',
  notes: 'Focus on definitions, include more diagrams...',
  personalTutor: 'Explain concepts simply, focus on practical examples...',
};

const unlessAuto = <Value extends string>(value: Value | 'auto') => (value === 'auto' ? undefined : value);

type Props = { method: ShownStudyMethod; values: OptionValues; onChange: (change: OptionValues) => void };

export function RegenerateOptions({ method, values, onChange }: Props) {
  const translate = useTranslate();
  const kind = optionKind(method);
  const speakers = values.speakers ?? [];
  const auto = { value: 'auto', title: translate('Auto') } as const;
  const smartAuto = { ...auto, detail: translate('Smart') };

  function choose(change: OptionValues) {
    void impactAsync(ImpactFeedbackStyle.Light);
    onChange(change);
  }

  function togglePodcastSpeaker(speaker: string) {
    const others = speakers.filter((each) => each !== speaker);
    choose({ speakers: speakers.includes(speaker) ? others : withSpeaker(speakers, speaker) });
  }

  return (
    <>
      {kind === 'podcast' && (
        <>
          <SpeakerGrid
            ph-label="study_methods.customization_sheet.speaker_option"
            chosen={speakers}
            avatarSize={56}
            onPress={togglePodcastSpeaker}
          />
          <OptionTiles
            analyticsId="study_methods.customization_sheet.podcast_length_tiles"
            label={translate('Length')}
            value={values.length ?? 'auto'}
            options={PODCAST_LENGTH_OPTIONS.map(({ key, label, subtitle }) => ({
              value: key,
              title: translate(label),
              detail: translate(subtitle),
            }))}
            onChange={(length) => choose({ length })}
          />
        </>
      )}
      {kind === 'reading' && (
        <OptionTiles
          analyticsId="study_methods.customization_sheet.content_length_tiles"
          label={translate('Length')}
          value={values.length ?? 'auto'}
          options={[auto, ...READING_LENGTH_OPTIONS.map(({ key, label }) => ({ value: key, title: translate(label) }))]}
          onChange={(length) => choose({ length: unlessAuto(length) })}
        />
      )}
      {kind === 'items' && (
        <>
          <OptionTiles
            analyticsId="study_methods.customization_sheet.question_count_tiles"
            label={translate(method === 'flashcards' ? 'How many cards' : 'How many questions')}
            value={values.amount ?? 'auto'}
            options={[
              smartAuto,
              ...AMOUNT_OPTIONS.map(({ key, label, subtitle }) => ({
                value: key,
                title: translate(label),
                detail: subtitle,
              })),
            ]}
            onChange={(amount) => choose({ amount: unlessAuto(amount) })}
          />
          <OptionTiles
            analyticsId="study_methods.customization_sheet.difficulty_tiles"
            label={translate('Difficulty')}
            value={values.difficulty ?? 'auto'}
            options={[
              smartAuto,
              ...DIFFICULTY_OPTIONS.map(({ key, label }, index) => ({
                value: key,
                title: translate(label),
                detail: <DifficultyMeter level={index + 1} />,
              })),
            ]}
            onChange={(difficulty) => choose({ difficulty: unlessAuto(difficulty) })}
          />
        </>
      )}
      <InstructionsField
        ph-label="study_methods.customization_sheet.instructions_input"
        label={translate('Anything to focus on?')}
        aside={translate('(optional)')}
        placeholder={translate(PLACEHOLDERS[method] ?? 'Focus on chapter 5, include more examples...')}
        maxLength={MAX_CUSTOM_INSTRUCTIONS_LENGTH}
        value={values.customInstructions ?? ''}
        onChangeText={(customInstructions) => onChange({ customInstructions })}
      />
    </>
  );
}
