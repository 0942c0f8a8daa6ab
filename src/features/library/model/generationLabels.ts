import { msg, type Translate } from '@/core/localisation/translate';
import { generatingStudyMethods, type GenerationFields } from '@/features/library/model/generation';
import { STUDY_METHOD_LABELS } from '@/features/library/model/studyMethods';

const MOST_METHODS_NAMED = 3;

/** Not translated yet. */
export function materialReadingTitle(fileType?: string | null) {
  switch (fileType?.toLowerCase()) {
    case 'pdf':
    case 'ppt':
    case 'pptx':
    case 'doc':
    case 'docx':
    case 'multifile':
      return msg("We're reading your lecture");
    case 'audio':
      return msg("We're listening to your recording");
    case 'video':
    case 'youtube':
      return msg("We're watching your video");
    case 'text':
      return msg("We're reading your notes");
    case 'website':
      return msg("We're reading the web page");
    case 'image':
      return msg("We're reading your photos");
    default:
      return msg("We're reading your file");
  }
}

/** One line that says what is being made: "Making Flashcards, Quiz and Notes". */
export function studySetGeneratingLabel(set: GenerationFields & { fileType?: string }, translate: Translate): string {
  if (set.generationStatus === 'extracting') return translate(materialReadingTitle(set.fileType));

  const labels = generatingStudyMethods(set).map((method) => translate(STUDY_METHOD_LABELS[method]));
  if (labels.length > MOST_METHODS_NAMED) return translate('Making {count} study methods', { count: labels.length });

  const last = labels.pop();
  if (last === undefined) return translate("We're making your study methods");
  const methods = labels.length > 0 ? translate('{list} and {last}', { list: labels.join(', '), last }) : last;
  return translate('Making {methods}', { methods });
}
