import type { SolveHistoryRecord } from '@/contract/models/solve';

const DAY_MS = 24 * 60 * 60 * 1000;

/** Each period reaches back so many times 24 hours from today's midnight. */
const PERIODS = [
  { key: 'today', days: 0 },
  { key: 'yesterday', days: 1 },
  { key: 'week', days: 7 },
  { key: 'month', days: 30 },
  { key: 'older', days: Infinity },
] as const;

export type Period = (typeof PERIODS)[number]['key'];

/** A date that can't be read counts as long ago. */
const changedAt = ({ updatedAt }: SolveHistoryRecord) => Date.parse(updatedAt) || 0;

export function groupByTimePeriod(records: SolveHistoryRecord[], labels: Record<Period, string>) {
  const midnight = new Date().setHours(0, 0, 0, 0);
  const periodOf = (record: SolveHistoryRecord) =>
    PERIODS.find(({ days }) => changedAt(record) >= midnight - days * DAY_MS);

  return PERIODS.map((period) => ({
    key: period.key,
    title: labels[period.key],
    data: records.filter((record) => periodOf(record) === period),
  })).filter(({ data }) => data.length > 0);
}

export function getItemTitle(record: SolveHistoryRecord): string | undefined {
  const { title, answerPreview, structuredSolution, questionPreview, questionText } = record;
  return [title, answerPreview, structuredSolution?.answers[0]?.finalAnswer, questionPreview, questionText].find(
    Boolean,
  );
}

export const without = (records: SolveHistoryRecord[], solveId: string) => records.filter(({ _id }) => _id !== solveId);

/** Puts a record back by its date, unless it is listed. */
export function restored(records: SolveHistoryRecord[], record: SolveHistoryRecord): SolveHistoryRecord[] {
  if (records.some(({ _id }) => _id === record._id)) return records;
  return [...records, record].sort((first, second) => changedAt(second) - changedAt(first));
}
