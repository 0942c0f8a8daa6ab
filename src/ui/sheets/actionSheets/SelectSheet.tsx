import { useState } from 'react';
import { ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { normalizeSearchText } from '@/ui/search/normalizeSearchText';
import { SearchField } from '@/ui/search/SearchField';
import { listSheetStyles } from '@/ui/sheets/actionSheets/listSheetStyles';
import { SheetCancelButton, SheetTitle } from '@/ui/sheets/actionSheets/sheetParts';
import type { SelectOption, SheetProps } from '@/ui/sheets/modalTypes';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

function matchesQuery({ id, label, searchAlias = '' }: SelectOption, searchForm: string) {
  return [label, id, searchAlias].some((text) => normalizeSearchText(text).includes(searchForm));
}

export function SelectSheet({
  title,
  options,
  selectedId,
  onSelect,
  searchable = false,
  analyticsId,
  onClose,
}: SheetProps<'select'>) {
  const translate = useTranslate();
  const sheet = useSheetStyles();
  const { height } = useWindowDimensions();
  const [query, setQuery] = useState('');
  const searchForm = normalizeSearchText(query.trim());
  const shown = options.filter((option) => matchesQuery(option, searchForm));

  function select(option: SelectOption) {
    onSelect(option);
    onClose();
  }

  return (
    // As tall as the sheet can get, so that it keeps its size while a search thins the list out.
    <View style={[sheet.body, listSheetStyles.column, searchable && { height }]}>
      <SheetTitle>{title}</SheetTitle>
      {searchable && <SearchField value={query} onChangeText={setQuery} analyticsId={analyticsId} />}
      <ScrollView
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        style={listSheetStyles.list}
        contentContainerStyle={listSheetStyles.listContent}
      >
        {shown.length === 0 ? (
          <Text role="status" style={[sheet.description, listSheetStyles.notice]}>
            {translate('No results found for "{query}"', { query: query.trim() })}
          </Text>
        ) : (
          <View role="radiogroup" aria-label={title}>
            {shown.map((option) => (
              <OptionRow
                key={option.id}
                option={option}
                selected={option.id === selectedId}
                analyticsId={analyticsId}
                onPress={() => select(option)}
              />
            ))}
          </View>
        )}
      </ScrollView>
      <SheetCancelButton analyticsId={analyticsId} onPress={onClose} />
    </View>
  );
}

type OptionRowProps = { option: SelectOption; selected: boolean; analyticsId: string; onPress: () => void };

function OptionRow({ option: { id, label, flag, icon }, selected, analyticsId, onPress }: OptionRowProps) {
  const styles = useStyles();
  return (
    <Pressable
      ph-label={analyticsLabel(analyticsId, 'option')}
      {...analyticsContext({ option: id, selected })}
      role="radio"
      aria-label={label}
      aria-checked={selected}
      onPress={onPress}
      style={({ pressed }) => [styles.row, (selected || pressed) && styles.sunken]}
    >
      {flag ? <Text style={styles.flag}>{flag}</Text> : icon && <KestovaIcon name={icon} size={ICON_SIZE.row} />}
      <Text numberOfLines={1} style={[styles.label, selected && styles.selectedLabel]}>
        {label}
      </Text>
      {selected && <KestovaIcon name="done" size={ICON_SIZE.small} />}
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingHorizontal: SPACE.md,
    borderRadius: RADIUS.lg,
  },
  sunken: { backgroundColor: colors.surfaceSunken },
  flag: { minWidth: ICON_SIZE.row, fontSize: FONT_SIZE.headline, textAlign: 'center', color: colors.fg },
  label: { flex: 1, fontSize: FONT_SIZE.control, fontWeight: '500', textAlign: textAlignStart, color: colors.fg },
  selectedLabel: { fontWeight: '700' },
}));
