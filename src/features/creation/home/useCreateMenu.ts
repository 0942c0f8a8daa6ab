import type { BottomTabNavigationProp } from '@react-navigation/bottom-tabs';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import type { MainTabParams } from '@/core/navigation/routes';
import type { CreateButtonHandle } from '@/features/creation/menu/CreateButton';
import { useIsScreenFocused } from '@/ui/focus/useIsScreenFocused';

/** The create menu as the home sees it: it hides the tab bar while open, and is never found open on coming back. */
export function useCreateMenu() {
  const navigation = useNavigation<BottomTabNavigationProp<MainTabParams>>();
  const isFocused = useIsScreenFocused();
  const createButtonRef = useRef<CreateButtonHandle>(null);
  const [isCreateMenuOpen, setIsCreateMenuOpen] = useState(false);

  useEffect(() => {
    if (!isCreateMenuOpen) return;
    navigation.setOptions({ tabBarStyle: { display: 'none' } });
    return () => navigation.setOptions({ tabBarStyle: undefined });
  }, [isCreateMenuOpen, navigation]);

  // Also when a screen opens above the home, which the menu's hold on the focus would keep from being used.
  useEffect(() => createButtonRef.current?.forceClose(), [isFocused]);

  const closeCreateMenu = () => createButtonRef.current?.forceClose();
  return { createButtonRef, isCreateMenuOpen, setIsCreateMenuOpen, closeCreateMenu };
}
