import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { MainTabParams } from '@/core/navigation/routes';
import { StudySetHomeScreen } from '@/features/creation/home/StudySetHomeScreen';
import { lazyScreen } from '@/shell/stack/lazyScreen';
import { screenFrame } from '@/shell/stack/screenFrame';
import { GlassPillTabBar } from '@/shell/tabs/GlassPillTabBar';

const Tab = createBottomTabNavigator<MainTabParams>();

const SolveHomeScreen = lazyScreen(async () => (await import('@/features/solve/home/SolveHomeScreen')).SolveHomeScreen);
const LabHomeScreen = lazyScreen(async () => (await import('@/features/lab/home/LabHomeScreen')).LabHomeScreen);

/** The main screen of a signed-in user: three tabs under one floating pill. */
export function TabNavigator() {
  const translate = useTranslate();

  return (
    <Tab.Navigator
      tabBar={(props) => <GlassPillTabBar {...props} />}
      screenOptions={{ headerShown: false, tabBarHideOnKeyboard: true }}
      screenLayout={screenFrame}
    >
      <Tab.Screen name="StudySets" component={StudySetHomeScreen} options={{ title: translate('Study Sets') }} />
      <Tab.Screen name="SubjectSolver" component={SolveHomeScreen} options={{ title: translate('Solve') }} />
      <Tab.Screen name="Lab" component={LabHomeScreen} options={{ title: translate('Lab') }} />
    </Tab.Navigator>
  );
}
