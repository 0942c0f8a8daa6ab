import { StyleSheet, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Spinner } from '@/ui/feedback/Spinner';
import { lazyCode } from '@/ui/loading/lazyCode';
import type { OpenModal } from '@/ui/sheets/modalTypes';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';

type Props = { modal: OpenModal; onClose: () => void };

const useSheetsCode = lazyCode(() => import('@/ui/sheets/actionSheets/ActionSheetContent'));
export const preloadActionSheets = useSheetsCode.preload;

/** Fetches the sheets' code at first use. Without a connection it offers another try. */
export function LazyActionSheet(props: Props) {
  const translate = useTranslate();
  const sheet = useSheetStyles();
  const sheets = useSheetsCode();

  if (sheets.status === 'loading') {
    return (
      <View style={styles.waiting}>
        <Spinner />
      </View>
    );
  }
  if (sheets.status === 'failed') {
    return (
      <View style={sheet.body}>
        <Text role="alert" style={sheet.description}>
          {translate('Something went wrong. Please try again.')}
        </Text>
        <BevelButton
          ph-label="sheets.load_error.try_again_button"
          label={translate('Try again')}
          onPress={sheets.retry}
          style={sheet.primary}
        />
      </View>
    );
  }
  return <sheets.code.ActionSheetContent {...props} />;
}

const styles = StyleSheet.create({ waiting: { height: 280, alignItems: 'center', justifyContent: 'center' } });
