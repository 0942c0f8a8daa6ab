export type AudioMode = {
  allowsRecording: boolean;
  playsInSilentMode: boolean;
  otherApps: 'mixed' | 'ducked';
  routesToEarpiece: boolean;
  playsInBackground: boolean;
  recordsInBackground: boolean;
};
