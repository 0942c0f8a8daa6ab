import { useRef } from 'react';
import { Text, View } from 'react-native';
import { MAX_STUDY_SET_SEARCH_LENGTH } from '@/contract/constants';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useRecentStudySets } from '@/features/library/data/studySetQueries';
import { SearchResultList } from '@/features/library/search/SearchResultList';
import { useStudySetSearch } from '@/features/library/search/useStudySetSearch';
import { useScreenArrival } from '@/platform/view/screenArrival';
import type { TextInputRef } from '@/ui/controls/TextInput';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { useComponentViewed } from '@/ui/focus/useComponentViewed';
import { Header } from '@/ui/header/Header';
import { SearchField } from '@/ui/search/SearchField';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_PAGE_WIDTH, SPACE } from '@/ui/theme/tokens';

/** Finds study sets by name. Until something is typed, it lists the recent ones. */
export function SearchScreen() {
  const styles = useStyles();
  const translate = useTranslate();
  const recents = useRecentStudySets();
  const { query, status, results, changeQuery, retry } = useStudySetSearch();
  const input = useRef<TextInputRef>(null);
  useScreenArrival(() => input.current?.focus());

  const isRecents = status === 'idle';
  const hasFailed = isRecents ? recents.isError && !recents.data : status === 'failed';
  const notice = status === 'searching' ? <Notice text={translate('Searching...')} /> : <NoResults query={query} />;

  return (
    <View style={styles.screen}>
      <Header title={translate('Search Study Sets')} showBackButton />
      <View style={styles.column}>
        <SearchField
          inputRef={input}
          large
          analyticsId="search.search_bar"
          clearButtonLabel="search.search_bar.clear_button"
          value={query}
          maxLength={MAX_STUDY_SET_SEARCH_LENGTH}
          onChangeText={changeQuery}
          style={styles.searchBar}
        />
        {hasFailed ? (
          <NetworkErrorView onRetry={isRecents ? () => void recents.refetch() : retry} />
        ) : (
          <SearchResultList
            studySets={isRecents ? (recents.data?.studySets ?? results) : results}
            isRecents={isRecents}
            whenEmpty={isRecents ? undefined : notice}
          />
        )}
      </View>
    </View>
  );
}

function NoResults({ query }: { query: string }) {
  const translate = useTranslate();
  useComponentViewed('search.results.empty_state');
  return <Notice text={`${translate('No results found for')} "${query}"`} />;
}

function Notice({ text }: { text: string }) {
  return (
    <Text role="status" style={useStyles().notice}>
      {text}
    </Text>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.surfacePage },
  column: { flex: 1, width: '100%', maxWidth: MAX_PAGE_WIDTH, alignSelf: 'center' },
  searchBar: { marginHorizontal: SPACE.lg, marginTop: SPACE.xxs, marginBottom: SPACE.sm },
  notice: {
    paddingHorizontal: SPACE.xxxl,
    paddingVertical: 48,
    fontSize: FONT_SIZE.control,
    lineHeight: 23,
    textAlign: 'center',
    color: colors.fgMuted,
  },
}));
