import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import type { ShownStudyMethod } from '@/features/library/model/studyMethods';
import { answerLabels, notesExportOptions, studyItemsExportOptions } from '@/features/study/export/exportOptions';
import { hasItems, type LoadedContent } from '@/features/studyset/tabs/useLoadedContent';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import type { MenuActionItem } from '@/ui/menus/MenuPanel';
import { useToast } from '@/ui/toasts/useToast';

const loadExport = () => import('@/features/study/export/exportPdf');
const loadPrintableItems = () => import('@/features/study/export/printableItems');

type Options = { method: ShownStudyMethod; name: string; loaded: LoadedContent; onExportLesson: () => void };

/** The menu's way to a PDF of what the method's tab holds. An export tells its own outcome. */
export function useExportItems({ method, name, loaded, onExportLesson }: Options): MenuActionItem[] {
  const translate = useTranslate();
  const { showToast } = useToast();
  const download = { label: translate('Download PDF'), icon: 'download-tray' } as const;
  const tellFailure = () => showToast({ type: 'error', title: translate('Failed to generate PDF. Please try again.') });
  const itemExport = useOneAtATime((run: () => Promise<void>) => run().catch(tellFailure));

  if (method === 'personalTutor') {
    return [{ key: 'exportLesson', label: translate('Export lesson'), icon: 'share-out', onPress: onExportLesson }];
  }

  if (method === 'notes') {
    const exportNotes = async () => {
      void impactAsync(ImpactFeedbackStyle.Light);
      const { content = '', keypoints = [] } = loaded.notes ?? {};
      await (await loadExport()).exportMarkdownToPDF(content, name, notesExportOptions(keypoints));
    };
    return [{ ...download, key: 'downloadPdf', onPress: () => exportNotes().catch(tellFailure) }];
  }

  if (!hasItems(method)) return [];
  const items = loaded[method];
  if (!items?.length) return [];

  const exportItems = async () => {
    const [{ exportStudyItemsToPDF }, { buildPrintableStudyItems }] = await Promise.all([
      loadExport(),
      loadPrintableItems(),
    ]);
    const printable = buildPrintableStudyItems({ method, items }, answerLabels());
    await exportStudyItemsToPDF(printable, name, studyItemsExportOptions(method));
  };
  const onPress = () => itemExport.start(exportItems);
  return [{ ...download, key: 'downloadStudyItemsPdf', disabled: itemExport.isRunning, onPress }];
}
