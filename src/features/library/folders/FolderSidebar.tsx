import { useEffect, useEffectEvent, useState } from 'react';
import { useAnimatedReaction } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { useIsFirstScreenDone } from '@/core/firstScreen';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { FolderSidebarProps } from '@/features/library/folders/FolderSidebarContent';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { lazyCode } from '@/ui/loading/lazyCode';
import { SidePanel } from '@/ui/panels/SidePanel';
import { useIsSidePanelOpen } from '@/ui/panels/useSidePanelMotion';
import { useThemeColors } from '@/ui/theme/useTheme';

const useContentCode = lazyCode(() => import('@/features/library/folders/FolderSidebarContent'));

/** The drawer in which the library's folder is picked. It only reports choices: its host acts on them. */
export function FolderSidebar(props: FolderSidebarProps) {
  const isFirstScreenDone = useIsFirstScreenDone();
  const [hasMoved, setHasMoved] = useState(false);
  const { shift } = props.motion;

  useAnimatedReaction(
    () => shift.get() > 0,
    (isOut, wasOut) => {
      if (isOut && !wasOut) scheduleOnRN(setHasMoved, true);
    },
  );

  // The list comes first, unless the user is quicker.
  return (isFirstScreenDone || hasMoved) && <Panel {...props} />;
}

function Panel(props: FolderSidebarProps) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const insets = useSafeAreaInsets();
  const content = useContentCode();
  const isOpen = useIsSidePanelOpen(props.motion);
  const retryIfFailed = useEffectEvent(() => content.status === 'failed' && content.retry());

  // The connection may have come back since the code was fetched, unseen, behind the list.
  useEffect(() => {
    if (isOpen) retryIfFailed();
  }, [isOpen]);

  return (
    <SidePanel
      motion={props.motion}
      accessibilityLabel={translate('Folders')}
      closeLabel={translate('Close folders')}
      backdropAnalyticsId="folders.folder_sidebar.backdrop_button"
      style={{ backgroundColor: colors.surfaceCard, paddingTop: insets.top }}
    >
      {content.status === 'ready' && <content.code.FolderSidebarContent {...props} />}
      {content.status === 'failed' && isOpen && <NetworkErrorView onRetry={content.retry} />}
    </SidePanel>
  );
}
