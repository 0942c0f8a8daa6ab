import * as SplashScreen from 'expo-splash-screen';

export function holdSplash() {
  SplashScreen.preventAutoHideAsync().catch((error) => console.warn('Could not hold the splash screen:', error));
}

export function hideSplash() {
  SplashScreen.hide();
}
