import type { StudySetSort } from '@/contract/models/studySet';
import { msg, type Translate } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { MenuActionItem } from '@/ui/menus/MenuPanel';
import { MethodActionsMenu } from '@/ui/menus/MethodActionsMenu';
import { useThemeColors } from '@/ui/theme/useTheme';

const SORT_KEYS = [
  { key: 'lastViewed', label: msg('Last viewed'), icon: 'eye-show' },
  { key: 'custom', label: msg('Custom order'), icon: 'drag-handle' },
  { key: 'lastModified', label: msg('Last updated'), icon: 'recent-clock' },
  { key: 'createdAt', label: msg('Created at'), icon: 'calendar-page' },
] as const;

const DIRECTIONS = [
  { key: 'desc', label: msg('Newest first') },
  { key: 'asc', label: msg('Oldest first') },
] as const;

type Props = { value: StudySetSort; onChange: (sort: StudySetSort) => void };
type MenuProps = Props & { isLabelled: boolean };

export function sortMenuItems({ value, onChange }: Props, translate: Translate): MenuActionItem[] {
  const sortKeys = SORT_KEYS.map(({ key, label, icon }) => ({
    key,
    icon,
    label: translate(label),
    selected: value.sortBy === key,
    onPress: () => onChange({ ...value, sortBy: key }),
  }));
  // The custom order has no direction. The one chosen earlier is kept for the next sort key.
  if (value.sortBy === 'custom') return sortKeys;

  const directions = DIRECTIONS.map(({ key, label }, index) => ({
    key,
    icon: 'sort-arrows' as const,
    label: translate(label),
    selected: value.sortDirection === key,
    separatorBefore: index === 0,
    onPress: () => onChange({ ...value, sortDirection: key }),
  }));
  return [...sortKeys, ...directions];
}

export function StudySetSortMenu({ isLabelled, ...props }: MenuProps) {
  const translate = useTranslate();
  const colors = useThemeColors();

  return (
    <MethodActionsMenu
      analyticsId="library.sort_menu"
      items={sortMenuItems(props, translate)}
      triggerIcon="sort-arrows"
      triggerLabel={isLabelled ? translate('Sort') : undefined}
      accessibilityLabel={translate('Sort')}
      backgroundColor={colors.surfacePage}
      showItemDividers={false}
    />
  );
}
