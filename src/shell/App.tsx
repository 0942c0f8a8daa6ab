import { QueryClientProvider } from '@tanstack/react-query';
import type { ComponentType, ReactNode } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { AnalyticsProvider } from '@/core/analytics/AnalyticsProvider';
import { LocalisationProvider } from '@/core/localisation/LocalisationProvider';
import { ProfileAvatar } from '@/features/account/ProfileAvatar';
import { AuthProvider } from '@/features/account/session/AuthProvider';
import { LivePodcastProvider } from '@/features/audio/live/LivePodcastProvider';
import { FloatingAudioIndicator } from '@/features/audio/nowPlaying/FloatingAudioIndicator';
import { AudioPlaybackProvider } from '@/features/audio/playback/AudioPlaybackProvider';
import { RecordingProvider } from '@/features/audio/recording/RecordingProvider';
import { ShareIntentProvider } from '@/features/creation/sharedIn/ShareIntentProvider';
import { StudySetCreationProvider } from '@/features/creation/StudySetCreationProvider';
import { LibraryFolderProvider } from '@/features/library/folders/LibraryFolderProvider';
import { SharedFolderOverlay, SharedStudySetOverlay } from '@/features/library/sharing/overlays/SharedOverlays';
import { SharedFolderProvider, SharedStudySetProvider } from '@/features/library/sharing/pendingShares';
import { KeyboardProvider } from '@/platform/input/keyboard';
import { hideSplash } from '@/platform/system/splash';
import { queryClient } from '@/service/queryClient';
import { AppNavigator } from '@/shell/AppNavigator';
import { ThemedNavigationContainer } from '@/shell/stack/ThemedNavigationContainer';
import { ForceUpdateProvider } from '@/shell/updates/ForceUpdateProvider';
import { ErrorBoundary } from '@/ui/errors/ErrorBoundary';
import { HeaderAvatarContext } from '@/ui/header/headerAvatar';
import { RootPortalProvider } from '@/ui/portal/RootPortalProvider';
import { ModalProvider } from '@/ui/sheets/ModalProvider';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ToastProvider } from '@/ui/toasts/ToastProvider';

type Around = { children: ReactNode };

/** Outermost first. Each owns its state for the life of the app. */
const PROVIDERS: ComponentType<Around>[] = [
  LocalisationProvider,
  AnalyticsProvider,
  RootErrorBoundary,
  QueryCacheProvider,
  GestureHandlerRootView,
  KeyboardProvider,
  WindowProvider,
  ThemeProvider,
  AuthProvider,
  HeaderAvatarProvider,
  RecordingProvider,
  AudioPlaybackProvider,
  LivePodcastProvider,
  ModalProvider,
  ToastProvider,
  ThemedNavigationContainer,
  WholeWindow,
  ForceUpdateProvider,
  ShareIntentProvider,
  StudySetCreationProvider,
  RootPortalProvider,
  SharedStudySetProvider,
  SharedFolderProvider,
  LibraryFolderProvider,
];

export function App() {
  return PROVIDERS.reduceRight<ReactNode>(
    (children, Provider) => <Provider>{children}</Provider>,
    <>
      <AppNavigator />
      <FloatingAudioIndicator />
      <SharedStudySetOverlay />
      <SharedFolderOverlay />
    </>,
  );
}

/** A failure during the start must not stay hidden behind the splash. */
function RootErrorBoundary({ children }: Around) {
  return <ErrorBoundary onError={hideSplash}>{children}</ErrorBoundary>;
}

function QueryCacheProvider({ children }: Around) {
  return <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
}

function HeaderAvatarProvider({ children }: Around) {
  return <HeaderAvatarContext value={<ProfileAvatar />}>{children}</HeaderAvatarContext>;
}

/** The first drawing needn't wait until the window has been measured. In a browser few have insets. */
function WindowProvider({ children }: Around) {
  const { width, height } = Dimensions.get('window');
  const metrics = initialWindowMetrics ?? {
    frame: { x: 0, y: 0, width, height },
    insets: { top: 0, right: 0, bottom: 0, left: 0 },
  };
  return <SafeAreaProvider initialMetrics={metrics}>{children}</SafeAreaProvider>;
}

function WholeWindow({ children }: Around) {
  return <View style={styles.fill}>{children}</View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
