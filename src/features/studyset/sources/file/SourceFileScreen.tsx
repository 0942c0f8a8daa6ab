import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { RootScreenProps } from '@/core/navigation/routes';
import { useOneAtATime } from '@/core/useOneAtATime';
import { EpubViewer } from '@/features/studyset/sources/ebook/EpubViewer';
import { DocumentView } from '@/features/studyset/sources/file/DocumentView';
import { shareSourceFile } from '@/features/studyset/sources/file/shareRemoteFile';
import { ZoomablePhoto } from '@/features/studyset/sources/file/ZoomablePhoto';
import { sourceFileExtension } from '@/features/studyset/sources/rules/sourceAddresses';
import { IconButton } from '@/ui/controls/IconButton';
import { Spinner } from '@/ui/feedback/Spinner';
import { Header } from '@/ui/header/Header';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { useThemeColors } from '@/ui/theme/useTheme';

/** One file of a set's material: a photo, an e-book or a document. */
export function SourceFileScreen({ route }: RootScreenProps<'SourceFile'>) {
  const { url, name, isImage } = route.params;
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const { bottom } = useSafeAreaInsets();
  const share = useOneAtATime(() => shareSourceFile(url, name));
  const isBook = !isImage && sourceFileExtension(url) === 'epub';

  const shareButton = (
    <IconButton
      ph-label="study_set.source_file.share_button"
      aria-label={translate('Share')}
      aria-busy={share.isRunning}
      hitSlop={10}
      disabled={share.isRunning}
      dimmed={false}
      onPress={() => void share.start()}
    >
      {share.isRunning ? (
        <Spinner size={ICON_SIZE.control} color={colors.fg} />
      ) : (
        <KestovaIcon name="share-out" size={ICON_SIZE.control} />
      )}
    </IconButton>
  );

  return (
    <View style={[styles.screen, { paddingBottom: bottom }]}>
      <Header title={name} showBackButton showBorder rightComponent={isBook ? undefined : shareButton} />
      {isImage ? (
        <ZoomablePhoto url={url} name={name} />
      ) : isBook ? (
        <EpubViewer url={url} name={name} />
      ) : (
        <DocumentView url={url} name={name} />
      )}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.surfacePage },
}));
