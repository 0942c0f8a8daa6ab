import type { ComponentType } from 'react';
import { DeleteSheet } from '@/ui/sheets/actionSheets/DeleteSheet';
import { FolderSheet } from '@/ui/sheets/actionSheets/FolderSheet';
import { MoveToFolderSheet } from '@/ui/sheets/actionSheets/MoveToFolderSheet';
import { RemoveFromFolderSheet } from '@/ui/sheets/actionSheets/RemoveFromFolderSheet';
import { RenameSheet } from '@/ui/sheets/actionSheets/RenameSheet';
import { ResetSheet } from '@/ui/sheets/actionSheets/ResetSheet';
import { SelectSheet } from '@/ui/sheets/actionSheets/SelectSheet';
import { TextPromptSheet } from '@/ui/sheets/actionSheets/TextPromptSheet';
import { TopicFilterSheet } from '@/ui/sheets/actionSheets/TopicFilterSheet';
import { sheetAnalyticsId, type ModalType, type OpenModal, type SheetProps } from '@/ui/sheets/modalTypes';

const SHEETS: { [Type in ModalType]: ComponentType<SheetProps<Type>> } = {
  rename: RenameSheet,
  delete: DeleteSheet,
  moveToFolder: MoveToFolderSheet,
  reset: ResetSheet,
  folder: FolderSheet,
  textPrompt: TextPromptSheet,
  select: SelectSheet,
  topicFilter: TopicFilterSheet,
  removeFromFolder: RemoveFromFolderSheet,
};

export function ActionSheetContent({ modal: { type, props }, onClose }: { modal: OpenModal; onClose: () => void }) {
  // `showModal` has seen to it that the props fit the type.
  const Sheet = SHEETS[type] as ComponentType<SheetProps<ModalType>>;
  return <Sheet {...props} analyticsId={sheetAnalyticsId(type, props)} onClose={onClose} />;
}
