/**
 * All that the first scripts may hold: every student waits for it at every start. The web build fails on anything else.
 * A line belongs here only if the first screen shows it, or if it is a root provider's state. Name it as narrowly as you can.
 */
export const START_FILES = [
  'index.ts',
  'assets/**',
  'src/{platform,core}/**',
  'src/contract/{analyticsContext,constants,locales,errorCodes}.ts',
  'src/contract/rules/**',
  'src/service/*',
  'src/service/{auth,push,queries}/**',
  'src/shell/*',
  'src/shell/{links,session,stack,startup,tabs,updates}/**',

  // The kit
  'src/ui/{controls,errors,feedback,focus,folders,haptics,header,layout,loading,mascot}/**',
  'src/ui/{menus,panels,portal,storeReview,text,theme,toasts}/**',
  'src/ui/{icons,icons/draw,sheets}/*',
  'src/ui/icons/packs/{actions,methods,moments,navigation,utility,utilityShapes}.ts',
  'src/ui/dialogs/{WindowLayer,recordingActivity}.*',
  'src/ui/sound/useSoundEffects.ts',

  // The session, and the state of the root providers
  'src/features/account/{ProfileAvatar,Portrait,getInitials}.*',
  'src/features/account/session/**',
  'src/features/audio/nowPlaying/FloatingAudioIndicator.tsx',
  'src/features/audio/recording/{RecordingProvider,recordingStore}.*',
  'src/features/audio/session/**',
  'src/features/audio/live/LivePodcastProvider.tsx',
  'src/features/audio/playback/{AudioPlaybackProvider,audioSource,playbackStore,podcastPlayerLink}.*',
  'src/features/creation/StudySetCreationProvider.tsx',
  'src/features/creation/sharedIn/{ShareIntentProvider,useShareIntentHandler}.*',
  'src/features/library/sharing/{createPendingShareContext,pendingShares}.*',
  'src/features/library/sharing/overlays/{SharedOverlays,OverlayCard,pendingSharedLink}.*',
  'src/features/study/session/useResendRatings.ts',

  // The home's frame
  'src/features/creation/home/**',
  'src/features/creation/menu/{CreateButton,menuMotion}.*',
  'src/features/library/{data,list,model}/**',
  'src/features/library/collection/{ListPlaceholder,SkeletonStudySetList,collectionLayout}.*',
  'src/features/library/folders/{FolderSidebar,LibraryFolderProvider,folderChanges}.*',

  // The first screen of a first run
  'src/features/onboarding/{OnboardingScreen,onboardingEvents}.*',
  'src/features/onboarding/controls/{OnboardingButton,useTabletSize}.*',
  'src/features/onboarding/{flow/flowSnapshot,scene/Entering,scene/sceneColors}.*',
  'src/features/onboarding/firstSet/{firstStudySet,useResendOnboardingAnswers}.*',
  'src/features/onboarding/intro/*',
  'src/features/onboarding/proof/{FaceRow,StudentFaces,sampleContent}.*',
  'src/ui/selectors/useAppLocaleOptions.ts',
];

/** The packages that those files may import. What a package needs for itself comes with it. */
export const START_PACKAGES = [
  '@babel/runtime',
  '@orpc/client',
  '@react-native-async-storage/async-storage',
  '@react-navigation/{bottom-tabs,native,native-stack}',
  '@tanstack/react-query',
  'better-auth',
  'expo{,-constants,-glass-effect}',
  'intl-messageformat',
  'react{,-dom}',
  'react-native-{gesture-handler,reanimated,safe-area-context,web,worklets}',
  'zod',
];
