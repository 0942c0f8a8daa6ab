import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useUnsentText } from '@/core/unsentTexts';
import { DialogActionButton } from '@/features/creation/DialogActionButton';
import { creationFailed, useDialogToast } from '@/features/creation/flows/creationToasts';
import type { TextInputMethod } from '@/features/creation/StudySetCreationProvider';
import { LinkInput, PasteInput } from '@/features/creation/textDialog/fields';
import { judgeLink } from '@/features/creation/textDialog/linkRules';
import { useCreateStudySet } from '@/features/library/data/createStudySet';
import { trackStudyEvent } from '@/features/library/model/studyEvents';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { hasErrorCode } from '@/service/errors';
import { Pressable } from '@/ui/controls/Pressable';
import { Dialog } from '@/ui/dialogs/Dialog';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { useAppRating } from '@/ui/storeReview/useAppRating';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';
import { useToast } from '@/ui/toasts/useToast';

const TITLES = {
  pasteText: 'Please enter the content',
  pasteLink: 'Please enter the link',
  pasteYoutube: 'Please enter the YouTube link',
} as const;

export type StudySetDialogProps = {
  isVisible: boolean;
  initialInputMethod: TextInputMethod;
  initialText?: string;
  folderId?: string;
  /** Also called when the dialog was closed while the set was being made. */
  onCreationSuccess: (studySetId: string) => void;
  onClose: () => void;
};

/** Null while the input can't become a set. */
function contentTypeOf(input: string, method: TextInputMethod) {
  if (method === 'pasteText') return input.trim() ? 'text' : null;
  const verdict = judgeLink(input, method);
  return verdict === 'youtube' || verdict === 'website' ? verdict : null;
}

function trackFailure(error: unknown) {
  if (!hasErrorCode(error, 'EXTRACTION_FAILED')) return;
  const properties = { stage: 'extraction', method: null, error_code: 'EXTRACTION_FAILED', regeneration_count: 0 };
  trackStudyEvent('generation_failed', null, properties);
}

/** Makes a study set from pasted text or a link. */
export function StudySetDialog({
  isVisible,
  initialInputMethod: method,
  initialText = '',
  folderId,
  onCreationSuccess,
  onClose,
}: StudySetDialogProps) {
  const translate = useTranslate();
  const styles = useStyles();
  const { mutate: createStudySet } = useCreateStudySet();
  const { checkAndShowRating } = useAppRating();
  const { showToast } = useToast();
  const dialogToast = useDialogToast();
  const [input, setInput] = useState(initialText);
  const [isBusy, setIsBusy] = useState(false);
  useUnsentText(method, isVisible && input ? input : undefined);

  const [wasVisible, setWasVisible] = useState(isVisible);
  if (isVisible !== wasVisible) {
    setWasVisible(isVisible);
    setInput(initialText);
    dialogToast.dismiss();
  }

  // The answer may come after the dialog has closed, and a failure must show then too.
  const isStillVisible = useRef(isVisible);
  useEffect(() => void (isStillVisible.current = isVisible), [isVisible]);
  const showFailure = () => (isStillVisible.current ? dialogToast.show : showToast)(creationFailed());

  const title = translate(TITLES[method]);
  const contentType = contentTypeOf(input, method);

  function generate() {
    if (!contentType || isBusy) return;
    setIsBusy(true);
    createStudySet(
      { content: input, contentType, folderId },
      {
        onSuccess({ data }) {
          if (!data?._id) return showFailure();
          onCreationSuccess(data._id);
          void checkAndShowRating('first_study_set');
        },
        onError(error) {
          trackFailure(error);
          showFailure();
        },
        onSettled: () => setIsBusy(false),
      },
    );
    void impactAsync(ImpactFeedbackStyle.Light);
  }

  const field = { value: input, onChangeText: setInput, autoFocus: true, 'aria-label': title, 'ph-no-capture': true };

  return (
    <Dialog
      isVisible={isVisible}
      onClose={onClose}
      opensKeyboard
      disableBackgroundClose={isBusy}
      accessibilityLabel={title}
      toast={dialogToast.toast}
      onToastDismissed={dialogToast.dismiss}
      renderContent={() => (
        <View style={styles.page}>
          <Pressable
            ph-label="upload.study_set_dialog.dismiss_keyboard_button"
            aria-hidden
            accessible={false}
            tabIndex={-1}
            onPress={dismissKeyboard}
            style={[StyleSheet.absoluteFill, styles.ground]}
          />
          <View style={styles.heading}>
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
          </View>
          {method === 'pasteText' ? (
            <PasteInput {...field} />
          ) : (
            <LinkInput {...field} method={method} verdict={judgeLink(input, method)} onSubmit={generate} />
          )}
        </View>
      )}
      renderNextButton={() => (
        <DialogActionButton
          ph-label="upload.study_set_dialog.generate_button"
          {...analyticsContext({ input_method: method })}
          label={translate(isBusy ? 'Generating' : 'Generate')}
          isEnabled={contentType !== null}
          isBusy={isBusy}
          onPress={generate}
        />
      )}
    />
  );
}

const useStyles = themedStyles((colors) => ({
  page: { paddingBottom: SPACE.xs },
  ground: { cursor: 'auto', outlineStyle: 'solid', outlineWidth: 0 },
  heading: {
    minHeight: 32,
    justifyContent: 'center',
    marginEnd: MIN_TOUCH_SIZE,
    marginBottom: SPACE.lg,
    pointerEvents: 'none',
  },
  title: { fontSize: FONT_SIZE.title, fontWeight: '700', color: colors.fg },
}));
