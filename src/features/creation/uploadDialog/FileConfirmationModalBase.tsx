import { useRef, useState, type ComponentRef, type ReactNode } from 'react';
import { ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { MAX_STUDY_SET_SOURCE_FILES as MAX_FILES } from '@/contract/constants';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { DialogActionButton } from '@/features/creation/DialogActionButton';
import { SourceList, type UploadSourceKey } from '@/features/creation/uploadDialog/SourceList';
import { UploadRow } from '@/features/creation/uploadDialog/UploadRow';
import type { FileUploadProgressStore } from '@/features/creation/uploads/progressStore';
import {
  hasFailed,
  isSending,
  isUploading,
  type UploadItem,
  type UploadProblem,
  type UploadVariant,
} from '@/features/creation/uploads/uploadItems';
import { IconButton } from '@/ui/controls/IconButton';
import { Pressable } from '@/ui/controls/Pressable';
import { SpringDialog } from '@/ui/dialogs/SpringDialog';
import { Spinner } from '@/ui/feedback/Spinner';
import { ChevronBack } from '@/ui/icons/directional';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';
import { DialogToast } from '@/ui/toasts/DialogToast';
import type { ToastOptions } from '@/ui/toasts/toastOptions';

export type FileConfirmationModalBaseProps = {
  variant: UploadVariant;
  isVisible: boolean;
  items: UploadItem[];
  uploadProgressStore: FileUploadProgressStore;
  problems: UploadProblem[];
  isImportingGoogleDrive: boolean;
  isCreatingStudySet: boolean;
  /** How the camera variant adds more. The file variant offers the next three. */
  onTakeAnotherPhoto: () => void;
  onAddFile: () => void;
  onImportGoogleDrive: () => void;
  onAddPhotos: () => void;
  /** Sends all again that failed. */
  onRetry: () => void;
  onRemove: (item: UploadItem) => void;
  onConfirm: () => void;
  onClose: () => void;
  toast: ToastOptions | null;
  onToastDismissed: () => void;
};

const TITLES = { file: 'Your files', camera: 'Your photos' } as const;

function addMoreLabel({ variant, items, isImportingGoogleDrive }: FileConfirmationModalBaseProps): MessageKey {
  if (isImportingGoogleDrive) return 'Importing from Google Drive…';
  if (variant === 'file') return 'Add more content';
  return items.length === 0 ? 'Tap to take a photo' : 'Take another photo';
}

/** Shows the files of a new study set while they upload, and lets the user add, remove and confirm. */
export function FileConfirmationModalBase(props: FileConfirmationModalBaseProps) {
  const { variant, isVisible, items, problems, isImportingGoogleDrive, isCreatingStudySet, onClose } = props;
  const translate = useTranslate();
  const colors = useThemeColors();
  const styles = useStyles();
  const { height } = useWindowDimensions();
  const [page, setPage] = useState<'items' | 'sources'>('items');
  if (!isVisible && page !== 'items') setPage('items');

  const isBusy = items.some(isUploading) || isCreatingStudySet || isImportingGoogleDrive;
  const isCloseLocked = isCreatingStudySet || items.some(isSending);
  // Photos from the camera exist nowhere else, so a stray tap or back must not cost them.
  const needsCloseButton = variant === 'camera' && items.length > 0;
  const showsSources = variant === 'file' && (page === 'sources' || items.length === 0);
  const canGoBack = showsSources && items.length > 0;
  const title = translate(showsSources ? 'Add from' : TITLES[variant]);

  function chooseSource(source: UploadSourceKey) {
    setPage('items');
    const actions = { files: props.onAddFile, googleDrive: props.onImportGoogleDrive, photos: props.onAddPhotos };
    actions[source]();
  }

  return (
    <SpringDialog
      visible={isVisible}
      onClose={canGoBack ? () => setPage('items') : onClose}
      dismissible={!isCloseLocked && !needsCloseButton}
      analyticsId="library.upload_dialog"
      accessibilityLabel={title}
      overlay={<DialogToast toast={props.toast} onDismissed={props.onToastDismissed} />}
      cardStyle={[styles.card, { maxHeight: height * 0.8 }]}
    >
      <View style={[styles.header, canGoBack && styles.headerWithBack]}>
        {canGoBack && (
          <IconButton
            ph-label="library.upload_dialog.back_button"
            aria-label={translate('Back')}
            onPress={() => setPage('items')}
          >
            <ChevronBack size={ICON_SIZE.control} />
          </IconButton>
        )}
        <View style={styles.headings}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <Text style={styles.subtitle}>
            {showsSources
              ? translate('Add up to {max} files in total', { max: MAX_FILES })
              : translate('{count} of {max} added', { count: items.length, max: MAX_FILES })}
          </Text>
        </View>
        <IconButton
          ph-label="library.upload_dialog.close_button"
          aria-label={translate('Close')}
          disabled={isCloseLocked}
          onPress={onClose}
        >
          <KestovaIcon name="close" size={ICON_SIZE.control} />
        </IconButton>
      </View>

      {/* Scrolls as a whole where a short window or large text leaves too little room. */}
      <ScrollView style={styles.body} contentContainerStyle={styles.bodyContent}>
        {problems.length > 0 && <ProblemBox problems={problems} />}

        {showsSources && <SourceList disabled={isBusy} onChoose={chooseSource} />}

        {!showsSources && items.length > 0 && (
          <RowList>
            {items.map((item, position) => (
              <UploadRow
                key={item.key}
                item={item}
                position={position}
                variant={variant}
                progressStore={props.uploadProgressStore}
                isLocked={isBusy}
                onRemove={props.onRemove}
              />
            ))}
          </RowList>
        )}

        {!showsSources && items.some(hasFailed) && (
          <Pressable
            ph-label="library.upload_dialog.try_again_button"
            disabled={isBusy}
            onPress={props.onRetry}
            style={({ pressed }) => [styles.addMore, (pressed || isBusy) && styles.faded]}
          >
            <KestovaIcon name="regenerate-loop" size={ICON_SIZE.small} />
            <Text style={styles.addMoreLabel}>{translate('Try again')}</Text>
          </Pressable>
        )}

        {!showsSources && items.length < MAX_FILES && (
          <Pressable
            ph-label="library.upload_dialog.add_more_button"
            disabled={isBusy}
            aria-busy={isImportingGoogleDrive}
            onPress={variant === 'file' ? () => setPage('sources') : props.onTakeAnotherPhoto}
            style={({ pressed }) => [styles.addMore, (pressed || isBusy) && styles.faded]}
          >
            {isImportingGoogleDrive ? (
              <Spinner size={ICON_SIZE.small} thickness={2} color={colors.primary} />
            ) : (
              <KestovaIcon name="add" size={ICON_SIZE.small} />
            )}
            <Text style={styles.addMoreLabel}>{translate(addMoreLabel(props))}</Text>
          </Pressable>
        )}
      </ScrollView>

      {!showsSources && items.length > 0 && (
        <DialogActionButton
          ph-label="library.upload_dialog.confirm_button"
          label={translate('Next')}
          isEnabled={!isBusy && !items.some(hasFailed)}
          isBusy={isCreatingStudySet}
          onPress={props.onConfirm}
        />
      )}
    </SpringDialog>
  );
}

/** Brings rows into view that are added at its end. */
function RowList({ children }: { children: ReactNode }) {
  const styles = useStyles();
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const lastHeight = useRef(Infinity);

  function followGrowth(_width: number, height: number) {
    if (height > lastHeight.current) scroller.current?.scrollToEnd();
    lastHeight.current = height;
  }

  return (
    <ScrollView
      ref={scroller}
      tabIndex={0}
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      onContentSizeChange={followGrowth}
      style={styles.list}
    >
      <View role="list" style={styles.rows}>
        {children}
      </View>
    </ScrollView>
  );
}

function ProblemBox({ problems }: { problems: UploadProblem[] }) {
  const styles = useStyles();
  return (
    <View role="alert" aria-live="polite" style={styles.problems}>
      {problems.map(({ message, reason }, position) => (
        <View key={position}>
          <Text style={[styles.problemText, styles.problemMessage]}>{message}</Text>
          {!!reason && <Text style={styles.problemText}>{reason}</Text>}
        </View>
      ))}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  card: { maxWidth: 420, gap: SPACE.md, padding: SPACE.xl },
  header: { flexDirection: 'row', alignItems: 'center', marginEnd: -SPACE.sm, marginBottom: SPACE.xs },
  headerWithBack: { marginStart: -SPACE.md },
  headings: { flex: 1, gap: SPACE.xxs },
  title: { fontSize: FONT_SIZE.title, textAlign: textAlignStart, fontWeight: '700', color: colors.fg },
  subtitle: { fontSize: FONT_SIZE.label, textAlign: textAlignStart, color: colors.fgMuted },
  body: { flexGrow: 0 },
  bodyContent: { gap: SPACE.md },
  problems: { gap: SPACE.sm, padding: SPACE.md, borderRadius: RADIUS.md, backgroundColor: colors.incorrectBackground },
  problemText: { textAlign: 'center', fontSize: FONT_SIZE.footnote, lineHeight: 18, color: colors.dangerText },
  problemMessage: { fontWeight: '600' },
  list: { flexGrow: 0, maxHeight: 320, outlineOffset: -2 },
  rows: { gap: SPACE.sm },
  addMore: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.sm,
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.lg,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: colors.lineStrong,
    outlineOffset: -2,
  },
  addMoreLabel: { flexShrink: 1, fontSize: FONT_SIZE.body, fontWeight: '600', color: colors.fg },
  faded: { opacity: 0.5 },
}));
