import type { StudySet } from '@/contract/models/studySet';
import type { RootNavigation } from '@/core/navigation/routes';

/** What each of the four answer modes takes, besides its own callback for the loaded list. */
export type StudyModeProps = {
  route: { params: { studySetData: StudySet } };
  navigation: Pick<RootNavigation, 'navigate'>;
  /** As a tab of the study set's screen. Otherwise the mode draws a header of its own. */
  embedded?: boolean;
  /** Only items of these topics are studied; all of them when there are none. */
  selectedTopics?: readonly string[];
  isActiveTab?: boolean;
};
