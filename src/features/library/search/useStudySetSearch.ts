import { keepPreviousData, useQuery } from '@tanstack/react-query';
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
  // Each edit and each retry is a turn of its own, so that the same text is searched for afresh.
  const [typed, setTyped] = useState({ query: '', turn: 0 });
  const [sent, setSent] = useState(typed);
  const { query } = typed;

  useEffect(() => {
    const timer = setTimeout(() => setSent(typed), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [typed]);

  const { data: search = IDLE, isPlaceholderData } = useQuery({
    queryKey: ['studySetSearch', sent],
    queryFn: () => runSearch(sent.query),
    initialData: sent.query.trim() ? undefined : IDLE,
    placeholderData: keepPreviousData,
    staleTime: 'static',
    gcTime: 0,
  });

  function ask(text: string) {
    const next = { query: text, turn: typed.turn + 1 };
    setTyped(next);
    if (!text.trim()) setSent(next);
  }

  return {
    query,
    status: typed !== sent || isPlaceholderData ? 'searching' : search.status,
    results: search.results,
    changeQuery: (text: string) => {
      if (text !== query) ask(text);
    },
    retry: () => ask(query),
  };
}

/** A failure is an outcome too: it takes the place of the results before it, and isn't tried again by itself. */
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
