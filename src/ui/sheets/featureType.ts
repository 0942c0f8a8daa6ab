/** The kinds of item that a rename or delete sheet can be about. */
export const FeatureType = {
  STUDY_SET: 'Study Set',
  FLASHCARD: 'Flashcard',
  MULTIPLE_CHOICE: 'Question',
  WRITTEN_TEST: 'Written Test',
  FILL_IN_THE_BLANK: 'Question',
  FOLDER: 'Folder',
} as const;

export type FeatureType = (typeof FeatureType)[keyof typeof FeatureType];

/** The branch that each kind takes in the sheets' messages. */
export const featureTypeSelectKey: Record<FeatureType, string> = {
  'Study Set': 'studySet',
  Flashcard: 'flashcard',
  Question: 'question',
  'Written Test': 'writtenTest',
  Folder: 'folder',
};
