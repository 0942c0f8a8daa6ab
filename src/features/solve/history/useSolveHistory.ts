import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { SolveHistoryRecord } from '@/contract/models/solve';
import { useOneAtATime } from '@/core/useOneAtATime';
import { restored, without } from '@/features/solve/history/historyRules';
import { api } from '@/service/api';
import { hasErrorCode, logApiError } from '@/service/errors';

const LIMIT = 50;

/**
 * The past solves, kept up to date here, and read anew whenever the drawer opens: the service may have finished one that
 * was left while it was being written. `records` is null until anything is known.
 */
export function useSolveHistory(newSolveItem: SolveHistoryRecord | null, isOpen: boolean) {
  const [records, setRecords] = useState<SolveHistoryRecord[] | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const removedIds = useRef(new Set<string>());

  const [announced, setAnnounced] = useState<SolveHistoryRecord | null>(null);
  if (newSolveItem !== announced) {
    setAnnounced(newSolveItem);
    if (newSolveItem) setRecords([newSolveItem, ...without(records ?? [], newSolveItem._id)]);
  }

  const reading = useOneAtATime(() =>
    api.solve
      .history({ limit: LIMIT })
      .then(({ data }) => setRecords(data.solveHistory.filter(({ _id }) => !removedIds.current.has(_id))))
      .catch((error) => {
        logApiError(error, 'ERROR - Failed to fetch solve history:');
        setHasFailed(true);
      }),
  );

  const readAgain = useEffectEvent(() => void reading.start());
  useEffect(() => readAgain(), []);
  useEffect(() => {
    if (isOpen) readAgain();
  }, [isOpen]);

  function retry() {
    setHasFailed(false);
    void reading.start();
  }

  function remove(record: SolveHistoryRecord) {
    const { _id: solveId } = record;
    removedIds.current.add(solveId);
    setRecords((known) => without(known ?? [], solveId));
    api.solve.remove({ solveId }).catch((error) => {
      // Deleted on another device, or by a first try whose answer was lost.
      if (hasErrorCode(error, 'SOLVE_NOT_FOUND')) return;
      removedIds.current.delete(solveId);
      setRecords((known) => restored(known ?? [], record));
    });
  }

  return { records, hasFailed, retry, remove };
}
