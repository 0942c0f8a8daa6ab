import type { ComponentType } from 'react';
import { ScrollView, Text } from 'react-native';
import { PlatformSection } from '@/shell/kit/PlatformSection';
import type { RootScreenProps } from '@/shell/navigation/routes';

/** Each section is reached at /kit/<name>. */
const SECTIONS: Record<string, ComponentType> = { platform: PlatformSection };

export function KitScreen({ route }: RootScreenProps<'Kit'>) {
  const Section = SECTIONS[route.params?.section ?? ''];
  return <ScrollView>{Section ? <Section /> : <Text>{Object.keys(SECTIONS).join(', ') || 'Kit'}</Text>}</ScrollView>;
}
