import { useEffect, useState } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { trackApiErrorShown, trackEvent } from '@/core/analytics/events';
import { api } from '@/service/api';

const PAUSE_MS = 300;

/** While a search is under way, `results` are still those of the one before. */
type Search = { status: 'idle' | 'searching' | 'answered' | 'failed'; results: readonly StudySet[] };

const IDLE: Search = { status: 'idle', results: [] };

/** Holds the query, and searches for it whenever the typing pauses. Idle while the query is blank. */
export function useStudySetSearch() {
  const [query, setQuery] = useState('');
  const [retryCount, setRetryCount] = useState(0);
  const [search, setSearch] = useState(IDLE);

  useEffect(() => {
    if (!query.trim()) return;
    // Answers can overtake each other, and only the latest question's may show.
    let isCurrent = true;
    const timer = setTimeout(() => void runSearch(query).then((outcome) => isCurrent && setSearch(outcome)), PAUSE_MS);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [query, retryCount]);

  const startSearching = () => setSearch(({ results }) => ({ status: 'searching', results }));

  function changeQuery(text: string) {
    if (text === query) return;
    setQuery(text);
    if (text.trim()) startSearching();
    else setSearch(IDLE);
  }

  function retry() {
    setRetryCount((count) => count + 1);
    startSearching();
  }

  return { ...search, query, changeQuery, retry };
}

async function runSearch(query: string): Promise<Search> {
  try {
    const answer = await api.studySets.search({ query });
    const results = Array.isArray(answer) ? answer : [];
    trackEvent('search_performed', {
      surface: 'search_screen',
      query_length: query.trim().length,
      results_count: results.length,
    });
    return { status: 'answered', results };
  } catch (error) {
    console.error('ERROR - Search error:', error);
    trackApiErrorShown(error);
    return { status: 'failed', results: [] };
  }
}
