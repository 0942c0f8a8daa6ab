import type { NavigatorScreenParams } from '@react-navigation/native';
import type { NativeStackNavigationProp, NativeStackScreenProps } from '@react-navigation/native-stack';
import type { LabAppId } from '@/contract/messages/lab';
import type { StudySet } from '@/contract/models/studySet';
import type { PickedImage } from '@/platform/media/images.types';

/** What the student had taken or chosen for the screen when the phone ended the app. `useBroughtPhotos` takes it. */
export type BroughtPhotos = { photos?: PickedImage[] };

export type MainTabParams = {
  StudySets: undefined;
  SubjectSolver: BroughtPhotos | undefined;
  Lab: undefined;
};

export type NativeSheetRouteParams = {
  sheetId: string;
  detents: 'fitToContents' | number[];
  surface: 'glass' | 'solid';
  presentation: 'formSheet' | 'pageSheet';
};

type EditorParams = { studySetData: StudySet; shouldOpenAddModal?: boolean };

export type RootStackParams = {
  Onboarding: undefined;
  MainApp: NavigatorScreenParams<MainTabParams> | undefined;
  SignIn: { fromOnboarding?: boolean; token?: string; email?: string; error?: string } | undefined;
  FirstStudySet: undefined;
  EmailSignIn: { isSignUp?: boolean } | undefined;
  Settings: undefined;
  Account: BroughtPhotos | undefined;
  DataControl: undefined;
  DeleteAccount: undefined;
  Uploads: undefined;
  Socials: undefined;
  Preferences: undefined;
  ActionSheet: undefined;
  NativeSheet: NativeSheetRouteParams;
  Search: undefined;
  StudySet: { studySetData: StudySet; initialTab?: string } & BroughtPhotos;
  SourceFile: { url: string; name: string; isImage: boolean };
  Notes: { studySetData: StudySet };
  FlashCard: { studySetData: StudySet };
  EditFlashcards: EditorParams;
  MultipleChoice: { studySetData: StudySet };
  EditQuestions: EditorParams;
  WrittenTest: { studySetData: StudySet };
  EditWrittenTest: EditorParams;
  FillInTheBlank: { studySetData: StudySet };
  EditFillInTheBlank: EditorParams;
  LabApp: { app: LabAppId };
  Solve: undefined;
  /** Every piece of the UI kit, in development builds only. */
  Kit: { section?: string } | undefined;
};

export type RootNavigation = NativeStackNavigationProp<RootStackParams>;
export type RootScreenProps<Name extends keyof RootStackParams> = NativeStackScreenProps<RootStackParams, Name>;

declare global {
  // eslint-disable-next-line @typescript-eslint/no-namespace -- how the navigation library learns the routes
  namespace ReactNavigation {
    // eslint-disable-next-line @typescript-eslint/no-empty-object-type
    interface RootParamList extends RootStackParams {}
  }
}
