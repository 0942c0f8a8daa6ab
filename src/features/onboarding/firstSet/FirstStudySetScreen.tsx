import { StyleSheet, Text, View } from 'react-native';
import { trackEvent } from '@/core/analytics/events';
import type { Translate } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { RootScreenProps } from '@/core/navigation/routes';
import { useOneAtATime } from '@/core/useOneAtATime';
import { useStudySetCreation, type StudySetInputMethod } from '@/features/creation/StudySetCreationProvider';
import { ChoiceTiles, type TileChoice } from '@/features/onboarding/controls/ChoiceTiles';
import { OnboardingTextButton } from '@/features/onboarding/controls/OnboardingTextButton';
import { toy } from '@/features/onboarding/controls/ScaledIcon';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { clearFirstStudySetPending } from '@/features/onboarding/firstSet/firstStudySet';
import { useSubmitOnboardingAnswers } from '@/features/onboarding/firstSet/useSubmitOnboardingAnswers';
import { Entering } from '@/features/onboarding/scene/Entering';
import { OnboardingScene } from '@/features/onboarding/scene/OnboardingScene';
import { SCENE_COLORS } from '@/features/onboarding/scene/sceneColors';
import type { SceneSpec } from '@/features/onboarding/scene/sceneLayout';
import { pause } from '@/service/pause';
import { PressableScale } from '@/ui/controls/PressableScale';
import { selectionAsync } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { firstName } from '@/ui/text/firstName';
import { ON_FILL } from '@/ui/theme/palette';

type FirstStudySetChoice = StudySetInputMethod | 'topic' | 'later';

const SCENE: SceneSpec = { color: SCENE_COLORS.grape, zub: { pose: 'read', placement: 'corner' } };
/** A phone opens no picker or dialog while this screen is still sliding away. */
const CLOSING_MS = 400;

function materialChoices(t: Translate): TileChoice<StudySetInputMethod>[] {
  return [
    { value: 'camera', label: t('Snap your notes'), icon: toy('camera', ICON_SIZE.row) },
    { value: 'file', label: t('Upload slides or a PDF'), icon: toy('upload', ICON_SIZE.row) },
    { value: 'pasteText', label: t('Paste text'), icon: toy('paste-text', ICON_SIZE.row) },
    { value: 'pasteYoutube', label: t('A YouTube video'), icon: toy('youtube', ICON_SIZE.row) },
    { value: 'record', label: t('Record a lecture'), icon: toy('record-lecture', ICON_SIZE.row) },
  ];
}

/** Follows the first sign-in: it sends the questionnaire's answers and offers the ways to a first study set. */
export function FirstStudySetScreen({ navigation }: RootScreenProps<'FirstStudySet'>) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const { startMethod, submitTopic } = useStudySetCreation();
  const answers = useSubmitOnboardingAnswers();
  const name = firstName(answers?.name);
  const subject = answers?.subject?.trim() ?? '';

  function create(choice: FirstStudySetChoice) {
    if (choice === 'topic') submitTopic(subject);
    else if (choice !== 'later') startMethod(choice);
  }

  const leaving = useOneAtATime(async (choice: FirstStudySetChoice) => {
    trackEvent('onboarding_first_study_set_choice', { choice });
    try {
      await clearFirstStudySetPending();
    } catch (error) {
      return console.error('ERROR - Could not clear the first study set:', error);
    }
    navigation.goBack();
    await pause(CLOSING_MS);
    create(choice);
  });
  const leave = (choice: FirstStudySetChoice) => void leaving.start(choice);

  return (
    <OnboardingScene
      sceneKey="first-study-set"
      scene={SCENE}
      title={
        name
          ? translate("Let's make your first study set, {name}!", { name })
          : translate("Let's make your first study set!")
      }
      subtitle={translate("Add what you're studying and Kestova turns it into flashcards and quizzes.")}
      footer={
        <OnboardingTextButton
          ph-label="onboarding.first_study_set.later_button"
          label={translate("I'll do this later")}
          onPress={() => leave('later')}
        />
      }
    >
      <View style={styles.column}>
        {subject !== '' && <TopicTile subject={subject} onPress={() => leave('topic')} />}
        <ChoiceTiles layout="list" choices={materialChoices(translate)} accent={SCENE.color.fill} onSelect={leave} />
      </View>
    </OnboardingScene>
  );
}

function TopicTile({ subject, onPress }: { subject: string; onPress: () => void }) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();

  return (
    <Entering delay={80}>
      <PressableScale
        ph-label="onboarding.first_study_set.topic_button"
        onPress={() => {
          void selectionAsync();
          onPress();
        }}
        targetStyle={styles.corners}
        style={[styles.corners, styles.topic]}
      >
        <KestovaIcon name="sparkles" size={s(ICON_SIZE.feature)} tone="on-color" />
        <View style={styles.topicTexts}>
          <Text style={styles.topicTitle}>{translate('Start with {subject}', { subject })}</Text>
          <Text style={styles.topicHint}>{translate('No notes? Kestova can make a set from just the topic.')}</Text>
        </View>
      </PressableScale>
    </Entering>
  );
}

function describeStyles(s: SizeFunction) {
  return StyleSheet.create({
    column: { gap: s(14) },
    corners: { borderRadius: s(22) },
    topic: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: s(14),
      padding: s(16),
      borderBottomWidth: s(5),
      borderColor: SCENE.color.shade,
      backgroundColor: SCENE.color.fill,
    },
    topicTexts: { flex: 1, gap: s(2) },
    topicTitle: { fontSize: s(18), fontWeight: '900', color: ON_FILL },
    topicHint: { fontSize: s(14), lineHeight: s(19), color: ON_FILL },
  });
}
