export type DeviceFacts = {
  /** False on an emulator and in a browser, neither of which has a push token. */
  isPhysical: boolean;
  modelId: string | null;
  name: string | null;
  /** The installed application's version name, else the version that it was built with. */
  appVersion: string | null;
};
