import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { SolveHistoryRecord } from '@/contract/models/solve';
import { restored, without } from '@/features/solve/history/historyRules';
import { api } from '@/service/api';
import { hasErrorCode, logApiError } from '@/service/errors';

const LIMIT = 50;

/**
 * The past solves, read once and then kept up to date here. `records` is null until anything is known. A list that
 * couldn't be read is tried again whenever the drawer opens.
 */
export function useSolveHistory(newSolveItem: SolveHistoryRecord | null, isOpen: boolean) {
  const [records, setRecords] = useState<SolveHistoryRecord[] | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const reading = useRef<'due' | 'under way' | 'done'>('due');

  const [announced, setAnnounced] = useState<SolveHistoryRecord | null>(null);
  if (newSolveItem !== announced) {
    setAnnounced(newSolveItem);
    if (newSolveItem) setRecords([newSolveItem, ...without(records ?? [], newSolveItem._id)]);
  }

  function read() {
    if (reading.current !== 'due') return;
    reading.current = 'under way';
    api.solve
      .history({ limit: LIMIT })
      .then(({ data }) => {
        reading.current = 'done';
        setRecords(data.solveHistory);
      })
      .catch((error) => {
        reading.current = 'due';
        logApiError(error, 'ERROR - Failed to fetch solve history:');
        setHasFailed(true);
      });
  }

  const readIfDue = useEffectEvent(read);
  useEffect(() => readIfDue(), [isOpen]);

  function retry() {
    setHasFailed(false);
    read();
  }

  function remove(record: SolveHistoryRecord) {
    setRecords((known) => without(known ?? [], record._id));
    api.solve.remove({ solveId: record._id }).catch((error) => {
      // Deleted on another device, or by a first try whose answer was lost.
      if (hasErrorCode(error, 'SOLVE_NOT_FOUND')) return;
      setRecords((known) => restored(known ?? [], record));
    });
  }

  return { records, hasFailed, retry, remove };
}
