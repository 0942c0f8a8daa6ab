import { useEffect, useState } from 'react';
import type { SolveHistoryRecord } from '@/contract/models/solve';
import { restored, without } from '@/features/solve/history/historyRules';
import { api } from '@/service/api';
import { hasErrorCode, logApiError } from '@/service/errors';

const LIMIT = 50;

/** The past solves, read once and then kept up to date here. `records` is null until anything is known. */
export function useSolveHistory(newSolveItem: SolveHistoryRecord | null) {
  const [records, setRecords] = useState<SolveHistoryRecord[] | null>(null);

  const [announced, setAnnounced] = useState<SolveHistoryRecord | null>(null);
  if (newSolveItem !== announced) {
    setAnnounced(newSolveItem);
    if (newSolveItem) setRecords([newSolveItem, ...without(records ?? [], newSolveItem._id)]);
  }

  useEffect(() => {
    api.solve
      .history({ limit: LIMIT })
      .then(({ data }) => setRecords(data.solveHistory))
      .catch((error) => {
        logApiError(error, 'ERROR - Failed to fetch solve history:');
        setRecords((known) => known ?? []);
      });
  }, []);

  function remove(record: SolveHistoryRecord) {
    setRecords((known) => without(known ?? [], record._id));
    api.solve.remove({ solveId: record._id }).catch((error) => {
      // Deleted on another device, or by a first try whose answer was lost.
      if (hasErrorCode(error, 'SOLVE_NOT_FOUND')) return;
      setRecords((known) => restored(known ?? [], record));
    });
  }

  return { records, remove };
}
