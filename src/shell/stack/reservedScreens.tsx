// Routes that already have their place in the stack and the tabs, while their screens are still to be built.
import { StyleSheet, View } from 'react-native';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { RootScreenProps } from '@/core/navigation/routes';
import { MascotScreen } from '@/shell/stack/MascotScreen';

export function reservedScreen(title: MessageKey, { isTab = false } = {}) {
  return function ReservedScreen() {
    const translate = useTranslate();
    return <MascotScreen title={translate(title)} pose="plan" showBackButton={!isTab} />;
  };
}

export function ReservedStudySetScreen({ route }: RootScreenProps<'StudySet'>) {
  const { studySetData, initialTab = 'entry' } = route.params;
  return (
    <View testID={`study-set.${studySetData._id}.${initialTab}`} style={styles.fill}>
      <MascotScreen title={studySetData.name} pose="plan" showBackButton />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
