// The yardstick for Kestova's start: one screen on the same navigation, motion, gestures, query cache and Zod.
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClient, QueryClientProvider, useQuery } from '@tanstack/react-query';
import { registerRootComponent } from 'expo';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { FadeIn } from 'react-native-reanimated';
import { z } from 'zod';

const Stack = createNativeStackNavigator();
const queryClient = new QueryClient();

function Home() {
  const { data } = useQuery({ queryKey: ['greeting'], queryFn: () => z.string().parse('Hello') });
  return (
    data && (
      <Animated.Text testID="greeting" entering={FadeIn}>
        {data}
      </Animated.Text>
    )
  );
}

registerRootComponent(function Baseline() {
  return (
    <GestureHandlerRootView>
      <QueryClientProvider client={queryClient}>
        <NavigationContainer>
          <Stack.Navigator>
            <Stack.Screen name="Home" component={Home} />
          </Stack.Navigator>
        </NavigationContainer>
      </QueryClientProvider>
    </GestureHandlerRootView>
  );
});
