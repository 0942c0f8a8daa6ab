import { FlatList, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { refreshControl, useColumnStyle } from '@/features/account/settings/layout/SettingsPage';
import { UploadRow } from '@/features/account/settings/uploads/UploadRow';
import { usePendingUploads } from '@/features/account/settings/uploads/usePendingUploads';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { Spinner } from '@/ui/feedback/Spinner';
import { Header } from '@/ui/header/Header';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** The files that were uploaded, but that no study set has used. */
export function UploadsScreen() {
  const translate = useTranslate();
  return (
    <>
      <Header title={translate('Pending Uploads')} showBackButton />
      <UploadList />
    </>
  );
}

function UploadList() {
  const styles = useStyles();
  const column = useColumnStyle();
  const colors = useThemeColors();
  const { uploads, status, reload, remove } = usePendingUploads();

  if (status === 'loading') {
    return (
      <View aria-busy style={styles.centred}>
        <Spinner size={32} color={colors.dark} />
      </View>
    );
  }
  if (status === 'failed' && uploads.length === 0) return <NetworkErrorView onRetry={reload} />;

  return (
    <FlatList
      data={uploads}
      keyExtractor={({ _id }) => _id}
      renderItem={({ item: upload }) => <UploadRow upload={upload} onDelete={() => remove(upload)} />}
      ListHeaderComponent={uploads.length > 0 ? Explanation : undefined}
      ListEmptyComponent={NoUploads}
      refreshControl={refreshControl({ isRunning: status === 'refreshing', start: reload }, colors)}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={column}
    />
  );
}

function Explanation() {
  const styles = useStyles();
  const translate = useTranslate();
  return (
    <Text style={styles.explanation}>
      {translate(
        "Files you've uploaded that haven't been used to create any content yet. Unused uploads are automatically deleted after 7 days.",
      )}
    </Text>
  );
}

function NoUploads() {
  const styles = useStyles();
  const translate = useTranslate();
  return (
    <View role="status" style={styles.centred}>
      <KestovaIcon name="image" size={ICON_SIZE.hero} />
      <Text style={styles.emptyTitle}>{translate('No Uploads')}</Text>
      <Text style={styles.emptyText}>{translate('Your pending uploads will appear here')}</Text>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: SPACE.sm, paddingBottom: 64 },
  explanation: { padding: SPACE.xs, fontSize: FONT_SIZE.label, lineHeight: 20, color: colors.fgMuted },
  emptyTitle: { marginTop: SPACE.sm, fontSize: FONT_SIZE.title, fontWeight: '700', color: colors.fg },
  emptyText: { fontSize: FONT_SIZE.body, textAlign: 'center', color: colors.fgMuted },
}));
