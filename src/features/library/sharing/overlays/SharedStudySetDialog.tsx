import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { SharedStudySet } from '@/contract/models/studySet';
import { useTranslate } from '@/core/localisation/useTranslate';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import {
  loggableToken,
  STUDY_SET_DIALOG,
  type PendingSharedLink,
} from '@/features/library/sharing/overlays/pendingSharedLink';
import { previewBarWidths } from '@/features/library/sharing/overlays/previewBarWidths';
import { PreviewCard } from '@/features/library/sharing/overlays/PreviewCard';
import { SharedItemDialog } from '@/features/library/sharing/overlays/SharedItemDialog';
import type { SharedKind } from '@/features/library/sharing/overlays/sharedKind';
import { api } from '@/service/api';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';
import { useToast } from '@/ui/toasts/useToast';

const STUDY_SET: SharedKind<SharedStudySet> = {
  analyticsId: STUDY_SET_DIALOG,
  getShared: (id) => api.studySets.getShared({ id }),
  reportLoadFailure(token, error) {
    console.error(`[SharedStudySetOverlay] Failed to load shared study set ${loggableToken(token)}:`, error);
  },
  unavailable: {
    title: 'Study set unavailable',
    body: "This shared study set couldn't be found. The link may be broken or the set may have been deleted.",
  },
  isOwn: (preview) => preview.viewerOwnsSet,
  openOwnButton: { part: 'open_own_set_button', label: 'Open your study set' },
  saveButton: { part: 'add_to_library_button', label: 'Save to my library', iconSize: ICON_SIZE.small },
  addToLibrary: async (id, wishKey) => (await api.studySets.addSharedToLibrary({ id, wishKey }))?.studySet?._id,
  savedTitle: 'Added to your library',
  saveFailure: { title: "Couldn't add this study set. Please try again.", reportsError: false },
};

export function SharedStudySetDialog(link: PendingSharedLink) {
  const translate = useTranslate();
  const { showToast } = useToast();

  function open(id: string) {
    api.studySets.get({ id }).then(
      (studySetData) => rootNavigationRef.navigate('StudySet', { studySetData }),
      (error) => {
        console.error('[SharedStudySetOverlay] Failed to open study set:', error);
        showToast({ type: 'error', title: translate('Error') });
      },
    );
  }

  return (
    <SharedItemDialog
      kind={STUDY_SET}
      link={link}
      onOpen={open}
      renderPreview={({ name }) => <Preview name={name} />}
    />
  );
}

function Preview({ name }: { name: string }) {
  const styles = useStyles();
  const translate = useTranslate();
  const [barWidths] = useState(() => previewBarWidths());

  return (
    <ScrollView contentContainerStyle={styles.preview}>
      <View style={styles.intro}>
        <Text role="heading" style={styles.title}>
          {translate('Shared with you')}
        </Text>
        <Text style={styles.invitation}>
          {translate('Save it to your library to start studying at your own pace.')}
        </Text>
      </View>
      <PreviewCard name={name} barWidths={barWidths} />
    </ScrollView>
  );
}

const useStyles = themedStyles((colors) => ({
  preview: { padding: SPACE.xl, gap: SPACE.lg },
  intro: { gap: 6 },
  title: { marginEnd: MIN_TOUCH_SIZE, fontSize: FONT_SIZE.headline, fontWeight: '700', color: colors.fg },
  invitation: { fontSize: FONT_SIZE.body, lineHeight: 22, color: colors.fgMuted },
}));
