import { MAX_DAILY_STUDY_MINUTES } from '@/contract/constants';

export const PRESET_DAILY_MINUTES = [15, 30, 45, 60] as const;

export type DailyCommitment = 'on_top' | 'steady' | 'ahead' | 'full_potential';

export function isPresetDailyMinutes(minutes: number | undefined) {
  return PRESET_DAILY_MINUTES.some((preset) => preset === minutes);
}

export function minutesFromInput(text: string): number | undefined {
  const minutes = parseInt(text, 10);
  return minutes > 0 ? Math.min(minutes, MAX_DAILY_STUDY_MINUTES) : undefined;
}

export function dailyCommitment(minutes: number): DailyCommitment {
  if (minutes >= 60) return 'full_potential';
  if (minutes >= 45) return 'ahead';
  return minutes >= 30 ? 'steady' : 'on_top';
}

/** The last preset stands for an hour or more. */
export function dailyMinutesLabel(minutes: number) {
  return minutes === 60 ? '60+' : String(minutes);
}
