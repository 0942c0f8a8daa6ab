import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import type { StudySet } from '@/contract/models/studySet';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { notesExportOptions } from '@/features/study/export/exportOptions';
import { exportMarkdownToPDF } from '@/features/study/export/exportPdf';
import { ReadingSizeControls, readingStyles } from '@/features/study/reading/readingParts';
import { SlimBarScrollView } from '@/features/study/reading/SlimBarScrollView';
import { useAdjustableTextSize } from '@/features/study/reading/useAdjustableTextSize';
import { useNotes } from '@/features/study/reading/useNotes';
import { copyText } from '@/platform/otherApps/clipboard';
import { IconButton } from '@/ui/controls/IconButton';
import { Notice } from '@/ui/feedback/Notice';
import { Spinner } from '@/ui/feedback/Spinner';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { Header } from '@/ui/header/Header';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FormattedContent } from '@/ui/richText/FormattedContent';
import { themedStyles } from '@/ui/theme/themedStyles';
import { MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';
import { useToast } from '@/ui/toasts/useToast';

const START_SIZE = 15;
const NO_KEYPOINTS: string[] = [];
const NOTES_STYLE = { list: { markerGap: 10 } };

export type NotesScreenProps = {
  route: { params: { studySetData: StudySet } };
  /** As a tab of the study set's screen. Otherwise the notes draw a header of their own. */
  embedded?: boolean;
  onNotesLoaded?: (content: string, keypoints: string[]) => void;
  /** Each change loads the notes again. */
  notesRefreshKey?: number;
};

export function NotesScreen({ route, embedded = false, onNotesLoaded, notesRefreshKey }: NotesScreenProps) {
  const styles = useStyles();
  const translate = useTranslate();
  const { _id, name } = route.params.studySetData;
  const { notes, loading, error } = useNotes(_id, notesRefreshKey);
  const size = useAdjustableTextSize(START_SIZE);
  const content = typeof notes?.content === 'string' ? notes.content : '';
  const keypoints = notes?.keypoints ?? NO_KEYPOINTS;

  const report = useEffectEvent(() => onNotesLoaded?.(content, keypoints));
  useEffect(() => void report(), [content, keypoints]);

  return (
    <View style={styles.screen}>
      {!embedded && <NotesHeader {...{ name, content, keypoints }} />}
      {loading ? (
        <Notice figure={<Spinner />} text={translate('Loading notes...')} />
      ) : error ? (
        <Notice icon="error" text={error} role="alert" />
      ) : !content.trim() ? (
        <Notice text={translate('No notes content available')} />
      ) : (
        <View style={readingStyles.fill}>
          <SlimBarScrollView pageStyle={readingStyles.page}>
            <FormattedContent
              content={content}
              keypoints={keypoints}
              textSize={size.textSize}
              markdownStyle={NOTES_STYLE}
              selectable
            />
            <CopyButton content={content} />
          </SlimBarScrollView>
          <ReadingSizeControls size={size} />
        </View>
      )}
    </View>
  );
}

function NotesHeader({ name, content, keypoints }: { name: string; content: string; keypoints: string[] }) {
  const translate = useTranslate();

  const download = useOneAtATime(async () => {
    void impactAsync(ImpactFeedbackStyle.Light);
    await exportMarkdownToPDF(content, name, notesExportOptions(keypoints));
  });

  const downloadButton = (
    <IconButton
      ph-label="notes.header.download_pdf_button"
      aria-label={translate('Download PDF')}
      onPress={() => void download.start()}
    >
      <KestovaIcon name="share-out" size={ICON_SIZE.control} />
    </IconButton>
  );
  return <Header title={name} showBackButton rightComponent={downloadButton} />;
}

function CopyButton({ content }: { content: string }) {
  const styles = useStyles();
  const translate = useTranslate();
  const { showToast } = useToast();

  async function copy() {
    void impactAsync(ImpactFeedbackStyle.Light);
    if (await copyText(content)) {
      showToast({ type: 'success', title: translate('Copied'), message: translate('Message copied to clipboard.') });
    } else {
      console.error('ERROR - Could not copy notes:', new Error('The clipboard refused them'));
    }
  }

  return (
    <IconButton
      ph-label="notes.content.copy_button"
      aria-label={translate('Copy')}
      onPress={() => void copy()}
      style={styles.copy}
    >
      <KestovaIcon name="copy-pages" size={ICON_SIZE.small} />
    </IconButton>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.background },
  // The icon, not its touch target, lines up with the text.
  copy: { marginTop: SPACE.sm, marginStart: (ICON_SIZE.small - MIN_TOUCH_SIZE) / 2 },
}));
