import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { lazy, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { rootNavigationRef } from '@/shell/navigation/rootNavigationRef';
import type { RootStackParams } from '@/shell/navigation/routes';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ToastProvider } from '@/ui/toasts/ToastProvider';

const Stack = createNativeStackNavigator<RootStackParams>();
const KitScreen = lazy(async () => ({ default: (await import('@/shell/kit/KitScreen')).KitScreen }));

export function App() {
  return (
    <GestureHandlerRootView style={styles.fill}>
      <SafeAreaProvider>
        <ThemeProvider>
          <ToastProvider>
            <NavigationContainer ref={rootNavigationRef} documentTitle={{ enabled: false }}>
              <Stack.Navigator
                screenOptions={{ headerShown: false }}
                screenLayout={({ route, children }) => (
                  <View testID={`screen.${route.name}`} style={styles.fill}>
                    <Suspense>{children}</Suspense>
                  </View>
                )}
              >
                <Stack.Screen name="Kit" component={KitScreen} initialParams={{ section: launchSection }} />
              </Stack.Navigator>
            </NavigationContainer>
          </ToastProvider>
        </ThemeProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

const launchSection = /^\/kit\/(.+)/.exec(globalThis.location?.pathname ?? '')?.[1];

const styles = StyleSheet.create({ fill: { flex: 1 } });
