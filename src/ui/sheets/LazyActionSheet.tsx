import { useEffect, useState, type ComponentType } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslate } from '@/shell/localisation/useTranslate';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Spinner } from '@/ui/feedback/Spinner';
import type { OpenModal } from '@/ui/sheets/modalTypes';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';

type Props = { modal: OpenModal; onClose: () => void };
type Code = { ActionSheetContent: ComponentType<Props> } | 'loading' | 'failed';

let loaded: Code | undefined;

async function loadSheets(): Promise<Code> {
  try {
    loaded = await import('@/ui/sheets/actionSheets/ActionSheetContent');
    return loaded;
  } catch (error) {
    console.error('ERROR - Loading the action sheets:', error);
    return 'failed';
  }
}

/** Fetches the sheets' code at first use. Without a connection it offers another try, where `lazy` would crash. */
export function LazyActionSheet(props: Props) {
  const translate = useTranslate();
  const sheet = useSheetStyles();
  const [code, setCode] = useState<Code>(() => loaded ?? 'loading');

  useEffect(() => {
    if (code === 'loading') void loadSheets().then(setCode);
  }, [code]);

  if (code === 'loading') {
    return (
      <View style={styles.waiting}>
        <Spinner />
      </View>
    );
  }
  if (code === 'failed') {
    return (
      <View style={sheet.body}>
        <Text role="alert" style={sheet.description}>
          {translate('Something went wrong. Please try again.')}
        </Text>
        <BevelButton
          ph-label="sheets.load_error.try_again_button"
          label={translate('Try again')}
          onPress={() => setCode('loading')}
          style={sheet.primary}
        />
      </View>
    );
  }
  return <code.ActionSheetContent {...props} />;
}

const styles = StyleSheet.create({ waiting: { height: 280, alignItems: 'center', justifyContent: 'center' } });
