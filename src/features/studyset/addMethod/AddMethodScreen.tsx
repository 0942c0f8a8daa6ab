import { useEffect, useRef } from 'react';
import { Text, View } from 'react-native';
import type { StudyMethodOptions } from '@/contract/inputs/studySets';
import type { StudySet } from '@/contract/models/studySet';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useUnsentState } from '@/core/unsentTexts';
import { useOneAtATime } from '@/core/useOneAtATime';
import { PODCAST_SPEAKERS } from '@/features/audio/speakers';
import { isStudySetReadingMaterial } from '@/features/library/model/generation';
import { STUDY_METHOD_TAB, type ShownStudyMethod, type StudySetTab } from '@/features/library/model/studyMethods';
import {
  AddMethodFooter,
  COLUMN,
  DeleteButton,
  FailedReadingActions,
} from '@/features/studyset/addMethod/AddMethodFooter';
import { generateRequest, type ValuesByMethod } from '@/features/studyset/addMethod/generateRequest';
import { CARD_LABELS, MethodCard, type CardState } from '@/features/studyset/addMethod/MethodCard';
import { MethodPickerIntro } from '@/features/studyset/addMethod/MethodPickerIntro';
import { OptionsPanel } from '@/features/studyset/addMethod/OptionsPanel';
import { isBeyondRetry, readingFailureOf } from '@/features/studyset/addMethod/readingFailures';
import { useExtractionRetry } from '@/features/studyset/addMethod/useExtractionRetry';
import type { MethodStates } from '@/features/studyset/generation/useGeneration';
import type { OptionValues } from '@/features/studyset/options/optionValues';
import { hasMethod, methodState } from '@/features/studyset/tabs/tabList';
import { KeyboardAwareScrollView } from '@/platform/input/keyboard';
import type { ScrollHandle } from '@/platform/input/keyboard.types';
import { preloadImages } from '@/platform/media/imageCache';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Notice } from '@/ui/feedback/Notice';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { ZubPose } from '@/ui/mascot/ZubPose';
import type { AppLocaleOption } from '@/ui/selectors/useAppLocaleOptions';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const MASCOT_SIZE = 150;
const METHODS = Object.keys(CARD_LABELS) as ShownStudyMethod[];

type Props = {
  studySetData: StudySet;
  methodStates: MethodStates;
  studySetLanguage: AppLocaleOption;
  /** Rejects after it has told the user why. */
  onGenerateStart: (methods: ShownStudyMethod[], options: StudyMethodOptions) => Promise<void>;
  onNavigateToTab: (tab: StudySetTab) => void;
  onOpenLanguageModal: () => void;
  onDeleted: () => void;
};

/** The "add" tab, on which a new set opens: the student picks methods, sets their options and has them made. */
export function AddMethodScreen(props: Props) {
  const {
    studySetData: set,
    methodStates,
    studySetLanguage,
    onGenerateStart,
    onNavigateToTab,
    onOpenLanguageModal,
    onDeleted,
  } = props;
  const styles = useStyles();
  const translate = useTranslate();
  const scroller = useRef<ScrollHandle>(null);
  const isPanelNew = useRef(false);
  const [picked, setPicked] = useUnsentState<ShownStudyMethod[]>(`picked methods ${set._id}`, []);
  const [openMethod, setOpenMethod] = useUnsentState<ShownStudyMethod | undefined>(`open method ${set._id}`, undefined);
  const [valuesByMethod, setValuesByMethod] = useUnsentState<ValuesByMethod>(`method options ${set._id}`, {});
  const { isRetrying, retry } = useExtractionRetry(set._id);
  const isExtractionFailed = set.generationStatus === 'failed' || isRetrying;

  useEffect(() => void preloadImages(PODCAST_SPEAKERS.map(({ image }) => image)).catch(() => {}), []);

  function cardState(method: ShownStudyMethod): CardState {
    const state = methodState(set, methodStates, method) ?? 'available';
    return state === 'ready' ? 'added' : state;
  }

  // A picked method may have been made meanwhile, after a retried reading or on another device.
  const selection = picked.filter((method) => cardState(method) !== 'added');

  function toggle(method: ShownStudyMethod) {
    void impactAsync(ImpactFeedbackStyle.Light);
    setPicked(picked.includes(method) ? picked.filter((each) => each !== method) : [...picked, method]);
    if (method === openMethod) setOpenMethod(undefined);
  }

  function toggleOptions(method: ShownStudyMethod) {
    void impactAsync(ImpactFeedbackStyle.Light);
    setOpenMethod(method === openMethod ? undefined : method);
    isPanelNew.current = true;
  }

  /** The panel opens below the grid, which on a phone is out of sight. */
  function revealPanel(top: number) {
    if (isPanelNew.current) scroller.current?.scrollTo({ y: top - SPACE.lg });
    isPanelNew.current = false;
  }

  function changeOptions(method: ShownStudyMethod, change: OptionValues) {
    void impactAsync(ImpactFeedbackStyle.Light);
    setValuesByMethod({ ...valuesByMethod, [method]: { ...valuesByMethod[method], ...change } });
  }

  const generation = useOneAtATime(async () => {
    void impactAsync(ImpactFeedbackStyle.Medium);
    const { methods, options } = generateRequest(selection, valuesByMethod);
    const [first] = methods;
    if (!first) return;
    await onGenerateStart(methods, options).then(
      () => {
        onNavigateToTab(STUDY_METHOD_TAB[first]);
        setPicked([]);
      },
      () => {},
    );
  });

  const failure = readingFailureOf(set);
  if (isBeyondRetry(set) && !isRetrying) {
    return (
      <Notice
        figure={<ZubPose pose="sad" size={MASCOT_SIZE} />}
        title={translate(failure.title)}
        text={translate(failure.text)}
        role="alert"
      >
        {/* A lecture can't be recorded again. */}
        {set.readingFailure !== 'unheard' && <DeleteButton studySetId={set._id} onDeleted={onDeleted} />}
      </Notice>
    );
  }

  return (
    <View style={styles.screen}>
      <KeyboardAwareScrollView ref={scroller} bottomOffset={SPACE.xxl} contentContainerStyle={styles.content}>
        {isExtractionFailed && !isRetrying ? (
          <View role="alert" style={styles.failure}>
            <KestovaIcon name="alert-badge" size={ICON_SIZE.control} />
            <View style={styles.failureTexts}>
              <Text style={[styles.failureText, styles.failureTitle]}>{translate(failure.title)}</Text>
              <Text style={styles.failureText}>{translate(failure.text)}</Text>
            </View>
          </View>
        ) : (
          <MethodPickerIntro
            hasMethods={METHODS.some((method) => hasMethod(set, method))}
            isReadingMaterial={isRetrying || isStudySetReadingMaterial(set)}
          />
        )}
        <View style={styles.grid}>
          {METHODS.map((method) => (
            <MethodCard
              key={method}
              method={method}
              state={cardState(method)}
              isSelected={selection.includes(method)}
              areOptionsOpen={method === openMethod}
              onToggle={() => toggle(method)}
              onToggleOptions={() => toggleOptions(method)}
            />
          ))}
        </View>
        {openMethod && selection.includes(openMethod) && (
          <View key={openMethod} onLayout={({ nativeEvent }) => revealPanel(nativeEvent.layout.y)}>
            <OptionsPanel
              method={openMethod}
              values={valuesByMethod[openMethod] ?? {}}
              onChange={(change) => changeOptions(openMethod, change)}
              onClose={() => setOpenMethod(undefined)}
            />
          </View>
        )}
      </KeyboardAwareScrollView>

      <AddMethodFooter languageName={studySetLanguage.name} onOpenLanguageModal={onOpenLanguageModal}>
        {isExtractionFailed ? (
          <FailedReadingActions studySetId={set._id} isRetrying={isRetrying} onRetry={retry} onDeleted={onDeleted} />
        ) : (
          <BevelButton
            ph-label="study_methods.add_method.generate_button"
            label={
              selection.length > 0
                ? translate('Generate ({count})', { count: selection.length })
                : translate('Generate')
            }
            disabled={selection.length === 0}
            onPress={() => void generation.start()}
          />
        )}
      </AddMethodFooter>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1 },
  content: { ...COLUMN, gap: SPACE.lg, paddingVertical: SPACE.lg },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  failure: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    padding: SPACE.lg,
    borderRadius: RADIUS.lg,
    backgroundColor: colors.incorrectBackground,
  },
  failureTexts: { flex: 1 },
  failureTitle: { fontWeight: '600' },
  failureText: { fontSize: FONT_SIZE.body, lineHeight: 21, color: colors.dangerText },
}));
