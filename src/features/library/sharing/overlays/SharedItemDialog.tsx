import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { useTranslate } from '@/core/localisation/useTranslate';
import { OverlayButton } from '@/features/library/sharing/overlays/OverlayButton';
import { OverlayCard, OverlayFailure } from '@/features/library/sharing/overlays/OverlayCard';
import type { PendingSharedLink } from '@/features/library/sharing/overlays/pendingSharedLink';
import type { SharedKind } from '@/features/library/sharing/overlays/sharedKind';
import { useSaveShared } from '@/features/library/sharing/overlays/useSaveShared';
import { useSharedPreview } from '@/features/library/sharing/overlays/useSharedPreview';
import { Spinner } from '@/ui/feedback/Spinner';
import { ZubPose } from '@/ui/mascot/ZubPose';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';
import { useToast, type Toasts } from '@/ui/toasts/useToast';

type Props<Preview> = {
  kind: SharedKind<Preview>;
  link: PendingSharedLink;
  /** Opens the user's own item, or their new copy. */
  onOpen: (id: string) => void;
  renderPreview: (preview: Preview) => ReactNode;
};

/** Previews what a link shares and offers to save a copy or, to its owner, to open it. */
export function SharedItemDialog<Preview extends { _id: string }>({
  kind,
  link,
  onOpen,
  renderPreview,
}: Props<Preview>) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const { load, retry } = useSharedPreview(kind, link.token);
  const { isSaving, save } = useSaveShared(kind, link, onOpen);
  const dismiss = () => link.settle(link.token);

  function openOwn(id: string) {
    dismiss();
    onOpen(id);
  }

  return (
    <OverlayCard analyticsId={kind.analyticsId} isLocked={isSaving} onDismiss={dismiss}>
      {load.status === 'loading' && (
        <View role="progressbar" aria-label={translate('Shared with you')} style={styles.loading}>
          <Spinner color={colors.fgMuted} />
        </View>
      )}

      {load.status === 'failed' && <OverlayFailure onRetry={retry} />}

      {load.status === 'unavailable' && (
        <ScrollView contentContainerStyle={styles.unavailable}>
          <View style={styles.notice}>
            <ZubPose pose="puzzled" size={104} />
            <Text role="heading" style={styles.title}>
              {translate(kind.unavailable.title)}
            </Text>
            <Text style={styles.body}>{translate(kind.unavailable.body)}</Text>
          </View>
          <OverlayButton ph-label={analyticsLabel(kind.analyticsId, 'done_button')} label="Done" onPress={dismiss} />
        </ScrollView>
      )}

      {load.status === 'ready' && (
        <>
          {renderPreview(load.preview)}
          <View style={styles.footer}>
            {kind.isOwn(load.preview) ? (
              <OverlayButton
                ph-label={analyticsLabel(kind.analyticsId, kind.openOwnButton.part)}
                label={kind.openOwnButton.label}
                onPress={() => openOwn(load.preview._id)}
              />
            ) : (
              <SaveButton kind={kind} isSaving={isSaving} onSave={save} />
            )}
          </View>
        </>
      )}
    </OverlayCard>
  );
}

type SaveButtonProps<Preview> = { kind: SharedKind<Preview>; isSaving: boolean; onSave: (toasts: Toasts) => unknown };

function SaveButton<Preview>({ kind: { analyticsId, saveButton }, isSaving, onSave }: SaveButtonProps<Preview>) {
  const cardToasts = useToast();

  return (
    <OverlayButton
      ph-label={analyticsLabel(analyticsId, saveButton.part)}
      label={saveButton.label}
      icon={{ name: 'add', size: saveButton.iconSize }}
      isBusy={isSaving}
      onPress={() => onSave(cardToasts)}
    />
  );
}

const useStyles = themedStyles((colors) => ({
  loading: { height: 300, flexShrink: 1, alignItems: 'center', justifyContent: 'center' },
  unavailable: { padding: SPACE.xl, paddingTop: SPACE.xxxl, gap: SPACE.xxl },
  notice: { alignItems: 'center', gap: SPACE.sm },
  title: { fontSize: FONT_SIZE.title, fontWeight: '700', textAlign: 'center', color: colors.fg },
  body: { fontSize: FONT_SIZE.body, lineHeight: 22, textAlign: 'center', color: colors.fgMuted },
  footer: {
    padding: SPACE.xl,
    paddingTop: SPACE.lg,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
}));
