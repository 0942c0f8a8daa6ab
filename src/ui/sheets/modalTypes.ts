import type { FolderColor, StudyMethod } from '@/contract/constants';
import type { TextInputProps } from '@/ui/controls/TextInput';
import type { IconName } from '@/ui/icons/iconMap';
import type { FeatureType } from '@/ui/sheets/featureType';

export type SelectOption = {
  id: string;
  label: string;
  icon?: IconName;
  /** A short text before the label, such as a flag emoji. It wins over `icon`. */
  flag?: string;
  /** Another name that the search matches, such as a language's English name. */
  searchAlias?: string;
};

export type ReadOnlyField = {
  label: string;
  value: string;
  /** Answers whether the value was copied. */
  onCopy?: (value: string) => boolean | Promise<boolean>;
};

/** The sheet waits for this. If it fails, the sheet stays open and says so. */
type Operation<Args extends unknown[] = []> = (...args: Args) => unknown;

/** What an opener passes for each kind of sheet. The props are fixed when the sheet opens. */
type OpenerProps = {
  rename: {
    type: FeatureType;
    id: string;
    title: string;
    onRename: Operation<[newTitle: string]>;
    isRenaming?: boolean;
  };
  delete: { type: FeatureType; onDelete: Operation; isDeleting?: boolean; count?: number };
  moveToFolder: {
    studySetName: string;
    onMoveToFolder: (folderId: string) => unknown;
    /** A folder's id, or "all" for none. */
    currentFolderId?: string;
  };
  /** After a successful reset it is the opener who closes the sheet, with `hideModal`. */
  reset: { onReset: Operation; title?: string; description?: string; canReset?: boolean; isResetting?: boolean };
  folder: {
    onSubmit: Operation<[name: string, color: FolderColor]>;
    folder?: { id: string; name: string; color: FolderColor };
  };
  textPrompt: {
    title: string;
    confirmText: string;
    onConfirm: Operation<[value: string]>;
    initialValue?: string;
    label?: string;
    isValid?: (trimmedValue: string) => boolean;
    readOnlyField?: ReadOnlyField;
  } & Pick<TextInputProps, 'placeholder' | 'maxLength' | 'keyboardType' | 'autoCapitalize'>;
  select: {
    title: string;
    options: readonly SelectOption[];
    selectedId?: string;
    onSelect: (option: SelectOption) => unknown;
    searchable?: boolean;
  };
  topicFilter: {
    topics: readonly string[];
    selectedTopics: readonly string[];
    items: readonly { topic?: string | null }[];
    itemType: StudyMethod;
    onApply: (topics: string[]) => void;
  };
  removeFromFolder: { count: number; folderName: string; onRemove: () => unknown };
};

export type ModalType = keyof OpenerProps;
export type ModalProps<Type extends ModalType> = OpenerProps[Type] & { analyticsId?: string };

/** What a sheet's component gets. `onClose` closes this sheet, and never a later one. */
export type SheetProps<Type extends ModalType> = OpenerProps[Type] & { analyticsId: string; onClose: () => void };

export type OpenModal<Type extends ModalType = ModalType> = {
  id: number;
  type: Type;
  props: ModalProps<Type>;
  onClose?: () => void;
};

export const NO_MODAL = { id: 0, type: null } as const;
export type CurrentModal = OpenModal | typeof NO_MODAL;

const DEFAULT_ANALYTICS_IDS: Record<ModalType, string> = {
  rename: 'sheets.rename_sheet',
  delete: 'sheets.delete_sheet',
  moveToFolder: 'sheets.move_to_folder_sheet',
  reset: 'sheets.reset_sheet',
  folder: 'sheets.folder_sheet',
  textPrompt: 'sheets.text_prompt_sheet',
  select: 'sheets.select_sheet',
  topicFilter: 'sheets.topic_filter_sheet',
  removeFromFolder: 'sheets.remove_from_folder_sheet',
};

export function sheetAnalyticsId(type: ModalType, props: { analyticsId?: string }): string {
  return props.analyticsId ?? DEFAULT_ANALYTICS_IDS[type];
}
