import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useFocusTrap } from '@/platform/input/focusTrap';
import { useBackHandler } from '@/platform/input/useBackHandler';
import { convertToJpeg, pickSquareImage } from '@/platform/media/images';
import type { LocalImage } from '@/platform/media/images.types';
import { Picture } from '@/platform/media/Picture';
import { WebFrame } from '@/platform/media/WebFrame';
import { openAuthSession } from '@/platform/otherApps/inAppBrowser';
import { shareFile } from '@/platform/otherApps/sharing';
import { downloadFile } from '@/platform/storage/files';
import { buildSettings } from '@/platform/system/buildSettings';
import { showAlert } from '@/platform/view/alert';
import { BevelButton } from '@/ui/controls/BevelButton';
import { WindowLayer } from '@/ui/dialogs/WindowLayer';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Report = (outcome: string) => void;

const SAMPLE_PAGE = `${buildSettings.frontendUrl}/local`;

function askToDelete(report: Report) {
  showAlert('Delete Upload', 'Are you sure you want to delete "Cell biology, week 3.pdf"?', [
    { text: 'Cancel', style: 'cancel', onPress: () => report('kept') },
    { text: 'Delete', style: 'destructive', onPress: () => report('deleted') },
  ]);
}

function askForSource(report: Report) {
  const choices = ['Take Photo', 'Choose from Gallery'].map((text) => ({ text, onPress: () => report(text) }));
  showAlert('Profile Photo', 'Choose an option', [...choices, { text: 'Cancel', style: 'cancel' }], {
    cancelable: true,
    onDismiss: () => report('dismissed'),
  });
}

async function pickPhoto() {
  const picked = await pickSquareImage('library', 0.8);
  return picked && convertToJpeg(picked.uri, { width: 300, quality: 0.9 });
}

async function shareSamplePage() {
  const { file } = await downloadFile(SAMPLE_PAGE, 'Start page.html');
  if (file) await shareFile(file);
}

async function signInElsewhere(report: Report) {
  const result = await openAuthSession(SAMPLE_PAGE, `${buildSettings.frontendUrl}/`);
  report(result.type === 'returned' ? result.url : 'closed');
}

/** The outside facilities that have something to show. */
export function PlatformSection() {
  const styles = useStyles();
  const [outcome, setOutcome] = useState('nothing yet');
  const [photo, setPhoto] = useState<LocalImage | null>(null);
  const [isLayerOpen, setIsLayerOpen] = useState(false);
  const [isModalOpen, setIsModalOpen] = useState(false);
  const [isFrameShown, setIsFrameShown] = useState(false);
  const fail = () => setOutcome('failed');

  return (
    <View style={styles.section}>
      <Text role="status" style={styles.text}>
        Outcome: {outcome}
      </Text>
      <BevelButton label="Confirmation" onPress={() => askToDelete(setOutcome)} />
      <BevelButton label="Choice" onPress={() => askForSource(setOutcome)} />
      <BevelButton label="Open layer 1" onPress={() => setIsLayerOpen(true)} />
      <BevelButton label="Open a modal" onPress={() => setIsModalOpen(true)} />
      <BevelButton label="Pick a photo" onPress={() => void pickPhoto().then(setPhoto, fail)} />
      <BevelButton label="Share a file" onPress={() => void shareSamplePage().catch(fail)} />
      <BevelButton label="Sign-in window" onPress={() => void signInElsewhere(setOutcome).catch(fail)} />
      <BevelButton label="Frame a page" onPress={() => setIsFrameShown(!isFrameShown)} />
      {photo && <Picture source={photo} accessibilityLabel="Picked photo" style={styles.photo} />}
      {isFrameShown && (
        <WebFrame url={SAMPLE_PAGE} title="Framed page" onMessage={setOutcome} onError={fail} style={styles.frame} />
      )}
      <WindowLayer visible={isModalOpen} aria-label="Modal" onRequestClose={() => setIsModalOpen(false)}>
        <View style={[StyleSheet.absoluteFill, styles.layer]}>
          <BevelButton label="Alert above the modal" variant="action" onPress={() => askToDelete(setOutcome)} />
        </View>
      </WindowLayer>
      {isLayerOpen && <Layer depth={1} report={setOutcome} onClose={() => setIsLayerOpen(false)} />}
    </View>
  );
}

function Layer({ depth, report, onClose }: { depth: number; report: Report; onClose: () => void }) {
  const styles = useStyles();
  const [isCovered, setIsCovered] = useState(false);
  const trapRef = useFocusTrap(true);
  useBackHandler(true, onClose);

  return (
    <View ref={trapRef} role="dialog" aria-label={`Layer ${depth}`} style={[StyleSheet.absoluteFill, styles.layer]}>
      <BevelButton label={`Open layer ${depth + 1}`} variant="action" onPress={() => setIsCovered(true)} />
      <BevelButton label={`Alert above layer ${depth}`} variant="action" onPress={() => askToDelete(report)} />
      {isCovered && <Layer depth={depth + 1} report={report} onClose={() => setIsCovered(false)} />}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  section: { gap: SPACE.md, padding: SPACE.lg, backgroundColor: colors.surfacePage },
  text: { fontSize: FONT_SIZE.body, color: colors.fg },
  photo: { width: 120, height: 120, borderRadius: RADIUS.lg },
  frame: { height: 160 },
  layer: { justifyContent: 'center', gap: SPACE.md, padding: SPACE.lg, backgroundColor: colors.surfaceCard },
}));
