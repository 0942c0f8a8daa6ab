import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useWindowDimensions } from 'react-native';
import type { RootStackParams } from '@/core/navigation/routes';
import { useAuth } from '@/features/account/session/useAuth';
import { OnboardingScreen } from '@/features/onboarding/OnboardingScreen';
import { buildSettings } from '@/platform/system/buildSettings';
import {
  EmailSignInScreen,
  FirstStudySetScreen,
  SearchScreen,
  SettingsScreen,
  SignInRoute,
  StudySetScreen,
} from '@/shell/stack/earlyScreens';
import { fetchingAhead, lazyScreen } from '@/shell/stack/lazyScreen';
import { screenFrame } from '@/shell/stack/screenFrame';
import { TabNavigator } from '@/shell/tabs/TabNavigator';
import { ErrorBoundary } from '@/ui/errors/ErrorBoundary';
import { ActionSheetScreen } from '@/ui/sheets/ActionSheetScreen';
import { NativeSheetScreen } from '@/ui/sheets/NativeSheetScreen';
import { formSheetOptions, nativeSheetOptions } from '@/ui/sheets/sheetOptions';

const Stack = createNativeStackNavigator<RootStackParams>();

const AccountScreen = lazyScreen(
  async () => (await import('@/features/account/settings/account/AccountScreen')).AccountScreen,
);
const DataControlScreen = lazyScreen(
  async () => (await import('@/features/account/settings/dataControl/DataControlScreen')).DataControlScreen,
);
const DeleteAccountScreen = lazyScreen(
  async () => (await import('@/features/account/settings/deleteAccount/DeleteAccountScreen')).DeleteAccountScreen,
);
const UploadsScreen = lazyScreen(
  async () => (await import('@/features/account/settings/uploads/UploadsScreen')).UploadsScreen,
);
const SocialsScreen = lazyScreen(
  async () => (await import('@/features/account/settings/socials/SocialsScreen')).SocialsScreen,
);
const PreferencesScreen = lazyScreen(
  async () => (await import('@/features/account/settings/preferences/PreferencesScreen')).PreferencesScreen,
);
const SourceFileScreen = lazyScreen(
  async () => (await import('@/features/studyset/sources/file/SourceFileScreen')).SourceFileScreen,
);
const FlashCardScreen = lazyScreen(
  async () => (await import('@/features/study/flashcards/FlashCardScreen')).FlashCardScreen,
);
const MultipleChoiceScreen = lazyScreen(
  async () => (await import('@/features/study/quiz/MultipleChoiceScreen')).MultipleChoiceScreen,
);
const FillInTheBlankScreen = lazyScreen(
  async () => (await import('@/features/study/fillInTheBlank/FillInTheBlankScreen')).FillInTheBlankScreen,
);
const WrittenTestScreen = lazyScreen(
  async () => (await import('@/features/study/writtenTest/WrittenTestScreen')).WrittenTestScreen,
);
const NotesScreen = lazyScreen(async () => (await import('@/features/study/reading/NotesScreen')).NotesScreen);
const SolveHomeScreen = lazyScreen(async () => (await import('@/features/solve/home/SolveHomeScreen')).SolveHomeScreen);
const editors = () => import('@/features/editors/editorScreens');
const EditFlashcardsScreen = lazyScreen(async () => (await editors()).EditFlashcardsScreen);
const EditQuestionsScreen = lazyScreen(async () => (await editors()).EditQuestionsScreen);
const EditWrittenTestScreen = lazyScreen(async () => (await editors()).EditWrittenTestScreen);
const EditFillInTheBlankScreen = lazyScreen(async () => (await editors()).EditFillInTheBlankScreen);
const LabAppScreen = lazyScreen(async () => (await import('@/features/lab/host/LabAppScreen')).LabAppScreen);
const KitScreen = lazyScreen(async () => (await import('@/shell/gallery/KitScreen')).KitScreen);

/** Every screen of the app. The first route present is the one it opens on. */
export function RootStack({ hasCompletedOnboarding }: { hasCompletedOnboarding: boolean }) {
  const { user } = useAuth();
  const { fontScale } = useWindowDimensions();

  return (
    <Stack.Navigator key={fontScale} screenOptions={{ headerShown: false }} screenLayout={screenFrame}>
      {!user && !hasCompletedOnboarding && <Stack.Screen name="Onboarding" component={OnboardingScreen} />}
      {user && <Stack.Screen name="MainApp" component={TabNavigator} />}
      <Stack.Screen name="SignIn" component={SignInRoute} />
      {user && (
        <Stack.Screen
          name="FirstStudySet"
          component={FirstStudySetScreen}
          options={{ presentation: 'fullScreenModal', gestureEnabled: false }}
        />
      )}
      <Stack.Screen name="EmailSignIn" component={EmailSignInScreen} />

      <Stack.Screen
        name="Settings"
        component={SettingsScreen}
        listeners={fetchingAhead(AccountScreen, PreferencesScreen, UploadsScreen, SocialsScreen)}
      />
      <Stack.Screen
        name="Account"
        component={AccountScreen}
        listeners={fetchingAhead(DataControlScreen, DeleteAccountScreen)}
      />
      <Stack.Screen name="DataControl" component={DataControlScreen} />
      <Stack.Screen name="DeleteAccount" component={DeleteAccountScreen} />
      <Stack.Screen name="Uploads" component={UploadsScreen} />
      <Stack.Screen name="Socials" component={SocialsScreen} />
      <Stack.Screen name="Preferences" component={PreferencesScreen} />

      <Stack.Screen name="ActionSheet" component={ActionSheetScreen} options={({ theme }) => formSheetOptions(theme)} />
      <Stack.Screen
        name="NativeSheet"
        component={NativeSheetScreen}
        options={({ theme, route }) => nativeSheetOptions(theme, route.params)}
      />

      <Stack.Screen name="Search" component={SearchScreen} />
      <Stack.Screen name="StudySet" component={StudySetScreen} />
      <Stack.Screen name="SourceFile" component={SourceFileScreen} />
      <Stack.Screen name="Notes" component={NotesScreen} />
      <Stack.Screen name="FlashCard" component={FlashCardScreen} />
      <Stack.Screen name="EditFlashcards" component={EditFlashcardsScreen} />
      <Stack.Screen name="MultipleChoice" component={MultipleChoiceScreen} />
      <Stack.Screen name="EditQuestions" component={EditQuestionsScreen} />
      <Stack.Screen name="WrittenTest" component={WrittenTestScreen} />
      <Stack.Screen name="EditWrittenTest" component={EditWrittenTestScreen} />
      <Stack.Screen name="FillInTheBlank" component={FillInTheBlankScreen} />
      <Stack.Screen name="EditFillInTheBlank" component={EditFillInTheBlankScreen} />
      <Stack.Screen name="LabApp" component={LabAppScreen} options={{ gestureEnabled: false }} />
      <Stack.Screen name="Solve">
        {() => (
          <ErrorBoundary>
            <SolveHomeScreen />
          </ErrorBoundary>
        )}
      </Stack.Screen>

      {buildSettings.appVariant === 'development' && <Stack.Screen name="Kit" component={KitScreen} />}
    </Stack.Navigator>
  );
}
