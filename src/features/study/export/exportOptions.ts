import type { ProgressMethod } from '@/contract/constants';
import { msg, translate } from '@/core/localisation/translate';
import { KEYPOINT_COLOR } from '@/ui/richText/markdownStyle';

/** Every text is already translated. */
export type PdfExportOptions = {
  /** What the document holds: the second half of its title. */
  contentLabel: string;
  fileNameSuffix?: string;
  /** Stands for `contentLabel` in the share sheet's title. */
  dialogTitleSuffix?: string;
  strongColor?: string;
  errorTitle: string;
  successTitle: string;
  failedMessage: string;
  /** For a set whose name leaves nothing that a file can be called. */
  fallbackFileName: string;
  savedMessage: (location: string) => string;
  shareDialogTitle: (studySetName: string, contentLabel: string) => string;
};

export type MarkdownExportOptions = PdfExportOptions & { keypoints?: readonly string[]; emptyContentMessage: string };
export type StudyItemsExportOptions = PdfExportOptions & { answerKeyLabel: string };

function commonOptions(contentLabel: string): PdfExportOptions {
  return {
    contentLabel,
    errorTitle: translate('Error'),
    successTitle: translate('Success'),
    failedMessage: translate('Failed to generate PDF. Please try again.'),
    fallbackFileName: translate('Study Set'),
    savedMessage: (location) => translate('PDF saved to: {location}', { location }),
    shareDialogTitle: (studySetName, label) =>
      translate('Share "{studySetName}" {contentLabel}', { studySetName, contentLabel: label }),
  };
}

export function notesExportOptions(keypoints: readonly string[]): MarkdownExportOptions {
  return {
    ...commonOptions(translate('Notes')),
    keypoints,
    emptyContentMessage: translate('No notes content available to download'),
  };
}

export function lessonExportOptions(): MarkdownExportOptions {
  const label = translate('Tutor Lesson');
  return {
    ...commonOptions(label),
    fileNameSuffix: label,
    dialogTitleSuffix: label,
    strongColor: KEYPOINT_COLOR,
    emptyContentMessage: translate('No lesson content available to export.'),
  };
}

const WORKSHEET_LABELS = {
  flashcards: msg('Flashcards'),
  quiz: msg('Multiple Choice'),
  writtenTests: msg('Written Test'),
  fillInTheBlank: msg('Fill in the Blanks'),
};

export function studyItemsExportOptions(method: ProgressMethod): StudyItemsExportOptions {
  return { ...commonOptions(translate(WORKSHEET_LABELS[method])), answerKeyLabel: translate('Answer Key') };
}

export type AnswerLabels = { answer: string; modelAnswer: string; explanation: string };

export function answerLabels(): AnswerLabels {
  return { answer: translate('Answer'), modelAnswer: translate('Model Answer'), explanation: translate('Explanation') };
}
