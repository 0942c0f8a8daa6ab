import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useDeleteStudySet } from '@/features/library/data/studySetChanges';
import { showAlert } from '@/platform/view/alert';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** The add tab's content and footer share one centred column. */
export const COLUMN = { width: '100%', maxWidth: 680, alignSelf: 'center', paddingHorizontal: SPACE.lg } as const;

type Props = { languageName: string; onOpenLanguageModal: () => void; children: ReactNode };

export function AddMethodFooter({ languageName, onOpenLanguageModal, children }: Props) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const { bottom } = useSafeAreaInsets();

  return (
    <View style={[styles.footer, { paddingBottom: bottom + SPACE.md }]}>
      <View style={COLUMN}>
        <Pressable
          ph-label="study_methods.add_method.language_button"
          onPress={() => {
            void impactAsync(ImpactFeedbackStyle.Light);
            onOpenLanguageModal();
          }}
          style={styles.languageRow}
        >
          <KestovaIcon name="website" size={ICON_SIZE.control} />
          <Text style={styles.languageLabel}>{translate('Study set language')}</Text>
          <Text style={styles.language}>{languageName}</Text>
          <KestovaIcon name="chevron-down" size={ICON_SIZE.small} color={colors.fgMuted} />
        </Pressable>
        {children}
      </View>
    </View>
  );
}

type DeleteProps = { studySetId: string; onDeleted: () => void };
type FailedProps = DeleteProps & { isRetrying: boolean; onRetry: () => void };

/** The two ways on from material that could not be read. */
export function FailedReadingActions({ isRetrying, onRetry, ...set }: FailedProps) {
  const translate = useTranslate();

  return (
    <>
      <BevelButton
        ph-label="study_methods.add_method.retry_extraction_button"
        label={translate(isRetrying ? 'Retrying...' : 'Retry')}
        icon={isRetrying ? undefined : 'reset-loop'}
        disabled={isRetrying}
        onPress={onRetry}
      />
      <DeleteButton {...set} />
    </>
  );
}

export function DeleteButton({ studySetId, onDeleted }: DeleteProps) {
  const styles = useStyles();
  const translate = useTranslate();
  const { mutateAsync: deleteStudySet, isPending } = useDeleteStudySet();

  const remove = () =>
    deleteStudySet(studySetId).then(onDeleted, (error) => {
      console.error('Error deleting study set:', error);
      showAlert(translate('Error'), translate('Failed to delete study set. Please try again.'));
    });

  function confirmDelete() {
    void impactAsync(ImpactFeedbackStyle.Medium);
    showAlert(
      translate('Delete Study Set'),
      translate('Are you sure you want to delete this study set? This action cannot be undone.'),
      [
        { text: translate('Cancel'), style: 'cancel' },
        { text: translate('Delete'), style: 'destructive', onPress: remove },
      ],
    );
  }

  return (
    <Pressable
      ph-label="study_methods.add_method.delete_study_set_button"
      hitSlop={8}
      disabled={isPending}
      onPress={confirmDelete}
      style={styles.delete}
    >
      <KestovaIcon name="trash" size={ICON_SIZE.small} />
      <Text style={styles.deleteLabel}>{translate('Delete study set')}</Text>
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  footer: { borderTopWidth: 1, borderTopColor: colors.line, backgroundColor: colors.surfacePage },
  languageRow: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: SPACE.sm },
  languageLabel: { flex: 1, fontSize: FONT_SIZE.body, textAlign: textAlignStart, fontWeight: '500', color: colors.fg },
  language: { fontSize: FONT_SIZE.body, color: colors.fgMuted },
  delete: {
    minHeight: MIN_TOUCH_SIZE,
    marginTop: SPACE.sm,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.sm,
  },
  deleteLabel: { fontSize: FONT_SIZE.body, fontWeight: '600', color: colors.dangerText },
}));
