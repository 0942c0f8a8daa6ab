import { useState } from 'react';
import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Chip, LONG_SENTENCE, LONG_WORD, Outcome, Specimen } from '@/shell/gallery/Specimen';
import { BevelButton } from '@/ui/controls/BevelButton';
import { TextInput } from '@/ui/controls/TextInput';
import { Dialog, type DialogProps } from '@/ui/dialogs/Dialog';
import { RecordingActiveContext } from '@/ui/dialogs/recordingActivity';
import { FullScreenImageModal } from '@/ui/images/FullScreenImageModal';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import type { ToastOptions } from '@/ui/toasts/toastOptions';

const KINDS = {
  standard: 'Standard',
  row: 'Buttons in a row',
  keyboard: 'With a field',
  locked: 'Closes only by its buttons',
  recording: 'While recording',
  long: 'Long texts',
};
type Kind = keyof typeof KINDS;

export function DialogsSection() {
  const styles = useStyles();
  const translate = useTranslate();
  const [kind, setKind] = useState<Kind | null>(null);
  const [toast, setToast] = useState<ToastOptions | null>(null);
  const [outcome, setOutcome] = useState('Not opened yet');

  const end = (how: string) => () => {
    setKind(null);
    setToast(null);
    setOutcome(how);
  };
  const fail = () =>
    setToast({
      type: 'error',
      title: translate('Error'),
      message: translate('Something went wrong. Please try again.'),
    });

  const title = kind === 'long' ? LONG_WORD : KINDS[kind ?? 'standard'];
  const back = () => <Chip id="dialog.back_button" label={translate('Back')} onPress={end('Went back')} />;
  const variants: Record<Kind, Partial<DialogProps>> = {
    standard: {
      renderBackButton: back,
      renderSkipButton: () => <Chip id="dialog.skip_button" label={translate('Skip')} onPress={end('Skipped')} />,
    },
    row: { useHorizontalButtons: true, renderBackButton: back },
    keyboard: { opensKeyboard: true },
    locked: { disableBackgroundClose: true },
    recording: { onMinimize: end('Minimised'), useHorizontalButtons: true },
    long: { renderBackButton: back },
  };

  return (
    <>
      <Specimen title="Dialog" layout="row">
        {(Object.keys(KINDS) as Kind[]).map((name) => (
          <Chip key={name} id={`dialogs.${name}_button`} label={KINDS[name]} onPress={() => setKind(name)} />
        ))}
      </Specimen>
      <ImageViewerSpecimen />
      <Outcome>{outcome}</Outcome>

      <RecordingActiveContext value={kind === 'recording'}>
        <Dialog
          analyticsId="kit.dialog"
          accessibilityLabel={title}
          isVisible={kind !== null}
          onClose={end('Closed')}
          toast={toast}
          onToastDismissed={() => setToast(null)}
          renderContent={() => (
            <View style={styles.body}>
              <Text role="heading" style={styles.title}>
                {title}
              </Text>
              <Text style={styles.text}>
                {kind === 'long' ? `${LONG_SENTENCE} `.repeat(3) : 'The main button shows a toast inside the dialog.'}
              </Text>
              {kind === 'keyboard' && <TextInput autoFocus aria-label="Name" style={styles.field} />}
            </View>
          )}
          renderNextButton={() => (
            <BevelButton ph-label="kit.dialog.next_button" label={translate('Continue')} onPress={fail} />
          )}
          {...(kind && variants[kind])}
        />
      </RecordingActiveContext>
    </>
  );
}

const PICTURE = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="300" height="200"><path d="M0 0H300V200H0Z" fill="#C6E8F7"/><path d="M0 200L110 60L180 150L225 105L300 200Z" fill="#1CC688"/></svg>',
)}`;

function ImageViewerSpecimen() {
  const [uri, setUri] = useState<string | null>(null);
  return (
    <Specimen title="Image viewer" layout="row">
      <Chip id="dialogs.image_button" label="A wide picture" onPress={() => setUri(PICTURE)} />
      <FullScreenImageModal visible={uri !== null} uri={uri} onClose={() => setUri(null)} />
    </Specimen>
  );
}

const useStyles = themedStyles((colors) => ({
  body: { gap: SPACE.sm, paddingBottom: SPACE.sm },
  title: { paddingEnd: 40, fontSize: FONT_SIZE.title, lineHeight: 32, fontWeight: '700', color: colors.fg },
  text: { fontSize: FONT_SIZE.body, lineHeight: 21, color: colors.fgMuted },
  field: {
    minHeight: 48,
    marginTop: SPACE.xs,
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.md,
    borderWidth: 1,
    borderColor: colors.lineStrong,
    fontSize: FONT_SIZE.control,
    color: colors.fg,
  },
}));
