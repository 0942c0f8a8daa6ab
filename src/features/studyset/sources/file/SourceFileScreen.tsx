import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { RootScreenProps } from '@/core/navigation/routes';
import { EpubViewer } from '@/features/studyset/sources/ebook/EpubViewer';
import { DocumentView } from '@/features/studyset/sources/file/DocumentView';
import { shareSourceFile, useSingleShare } from '@/features/studyset/sources/file/shareRemoteFile';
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
  const { isSharing, share } = useSingleShare(() => shareSourceFile(url, name));
  const isBook = !isImage && sourceFileExtension(url) === 'epub';

  const shareButton = (
    <IconButton
      ph-label="study_set.source_file.share_button"
      aria-label={translate('Share')}
      aria-busy={isSharing}
      hitSlop={10}
      disabled={isSharing}
      dimmed={false}
      onPress={share}
    >
      {isSharing ? (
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
