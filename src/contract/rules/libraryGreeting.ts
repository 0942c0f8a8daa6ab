export type TimeSlot = 'earlyMorning' | 'morning' | 'afternoon' | 'evening' | 'lateNight';
type GreetedWeekday = 'sunday' | 'monday' | 'friday';

export type LibraryGreeting =
  | { kind: 'firstStudySet' }
  | { kind: 'welcomeBack' }
  | { kind: 'weekday'; weekday: GreetedWeekday }
  | { kind: 'timeOfDay'; slot: TimeSlot; variant: 0 | 1 };

/** Two numbers from 0 to below 1, drawn by the caller. */
type GreetingRolls = { weekday: number; variant: number };

type GreetingFacts = { now: Date; rolls: GreetingRolls; hasStudySets: boolean; lastViewedAt?: string };

const LONG_ABSENCE_MS = 7 * 24 * 3_600_000;
const WEEKDAY_GREETING_CHANCE = 1 / 3;
const GREETED_WEEKDAYS: Record<number, GreetedWeekday> = { 0: 'sunday', 1: 'monday', 5: 'friday' };

export function timeSlotAt(hour: number): TimeSlot {
  if (hour < 5 || hour >= 22) return 'lateNight';
  if (hour < 9) return 'earlyMorning';
  if (hour < 12) return 'morning';
  return hour < 17 ? 'afternoon' : 'evening';
}

export function chooseLibraryGreeting({ now, rolls, hasStudySets, lastViewedAt }: GreetingFacts): LibraryGreeting {
  if (!hasStudySets) return { kind: 'firstStudySet' };
  if (lastViewedAt && now.getTime() - Date.parse(lastViewedAt) >= LONG_ABSENCE_MS) return { kind: 'welcomeBack' };

  const weekday = GREETED_WEEKDAYS[now.getDay()];
  if (weekday && rolls.weekday < WEEKDAY_GREETING_CHANCE) return { kind: 'weekday', weekday };
  return { kind: 'timeOfDay', slot: timeSlotAt(now.getHours()), variant: rolls.variant < 0.5 ? 0 : 1 };
}
